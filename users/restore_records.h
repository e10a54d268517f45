#pragma once

// Reads all that is stored on this device anew, as a launch does: for a process that runs the app more than once.
void restoreRecords();

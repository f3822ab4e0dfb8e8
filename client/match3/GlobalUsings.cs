// The match-3 managers that scripts know by this namespace.
global using ZMatch3;

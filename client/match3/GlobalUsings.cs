// The match-3 managers are in the namespace ZMatch3, since the scripts refer to them by it.
global using ZMatch3;

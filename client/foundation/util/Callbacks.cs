/*
 * Declares the callback signatures, such as OnCallBackFloat for timers.
 */
namespace Cinderhold;

public delegate void OnCallBack();

public delegate void OnCallBackFloat(float value);

public delegate void OnCallBackBool(bool value);

public delegate void OnCallBackFF(float x, float y);

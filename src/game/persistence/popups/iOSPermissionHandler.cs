/*
 * Reports permission as given and passes an answer on to the waiting callback.
 */
namespace Wrenfold.Core;

/// <summary>Where permissions are given by the system alone.</summary>
public static class iOSPermissionHandler
{
    public static Action<bool>? callback;

    public static void RequestPermission(string objectName, string method) { }

    public static bool CheckPermission() => true;

    public static void RequestCallback(string granted)
    {
        var waiting = callback;
        // Cleared before the call, so a callback may set its successor.
        callback = null;
        waiting?.Invoke(granted == "true");
    }
}

namespace Wrenfold.Core;

/// <summary>Asks the system whether the app may do something, and opens the system's page where that can be changed.</summary>
public sealed class FrameworkAndroidPluginInterface : Behaviour
{
    /// <summary>The names are those of the system, without their beginning.</summary>
    public enum AndroidPermission
    {
        ADD_VOICEMAIL, BODY_SENSORS, CALL_PHONE, CAMERA, GET_ACCOUNTS, PROCESS_OUTGOING_CALLS, READ_CALENDAR, READ_CALL_LOG,
        READ_CONTACTS, READ_EXTERNAL_STORAGE, READ_PHONE_STATE, READ_SMS, RECEIVE_MMS, RECEIVE_SMS, RECEIVE_WAP_PUSH, RECORD_AUDIO,
        SEND_SMS, USE_SIP, WRITE_CALENDAR, WRITE_CALL_LOG, WRITE_CONTACTS, WRITE_EXTERNAL_STORAGE,
    }

    static readonly HashSet<AndroidPermission> blocked = [];
    static Action? _onAllowCallback, _onDenyCallback, _onDenyAndNeverAskAgainCallback;
    static int requests;

    protected override void Created() => Scenes.KeepAlive(Object);

    public static string GetPermissionStr(AndroidPermission permission) => $"android.permission.{permission}";

    public static async void RequestPermission(AndroidPermission permission, Action? onAllow, Action? onDeny, Action? OnDenyAndNeverAskAgain)
    {
        var asked = Device.Apps.Ask(GetPermissionStr(permission));
        (_onAllowCallback, _onDenyCallback, _onDenyAndNeverAskAgainCallback) = (onAllow, onDeny, OnDenyAndNeverAskAgain);
        var request = ++requests;
        var answer = await asked;
        if (answer == PermissionAnswer.NeverAskAgain) blocked.Add(permission);
        else blocked.Remove(permission);
        // A later question has callbacks of its own.
        if (request != requests) return;
        Answer(answer switch
        {
            PermissionAnswer.Allowed => _onAllowCallback,
            PermissionAnswer.Denied => _onDenyCallback,
            _ => _onDenyAndNeverAskAgainCallback,
        });
    }

    public static bool IsPermitted(AndroidPermission permission)
    {
        var permitted = Device.Apps.IsAllowed(GetPermissionStr(permission));
        Log.Info($"Permission {permission} is {(permitted ? "" : "not")} permitted");
        return permitted;
    }

    public static bool IsBlocked(AndroidPermission permission)
    {
        // It may have been allowed in the system's settings since.
        var isBlocked = blocked.Contains(permission) && !Device.Apps.IsAllowed(GetPermissionStr(permission));
        Log.Info($"Permission {permission} is {(isBlocked ? "" : "not")} blocked");
        return isBlocked;
    }

    public void OnAllow() => Answer(_onAllowCallback);

    public void OnDeny() => Answer(_onDenyCallback);

    public void OnDenyAndNeverAskAgain() => Answer(_onDenyAndNeverAskAgainCallback);

    /// <summary>The callback may ask for the next permission, whose callbacks must stay.</summary>
    static void Answer(Action? callback)
    {
        ResetAllCallBacks();
        callback?.Invoke();
    }

    public static void ResetAllCallBacks() => _onAllowCallback = _onDenyCallback = _onDenyAndNeverAskAgainCallback = null;

    public static void OpenSettings() => Device.Apps.OpenSettings();

    public static float GetUsedMemoryInMB() => Environment.WorkingSet / 1024f / 1024f;
}

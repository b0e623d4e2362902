/*
 * Listens to the event pipe and sends each event to the device's analytics once the back end is
 * ready. Both kinds of event meet in Send, which starts a routine of its own for each one; the
 * routine waits on the load state of AnalyticsBackendManager and then sends or drops the event.
 * The A/B group takes the same way after its download, guarded by a stored preference.
 */
using ABTesting;

namespace Wrenfold.Analytics;

/// <summary>Hands on to the counting service what comes through the pipe, as soon as the service is ready.</summary>
public sealed class AnalyticsEventsManager : Behaviour
{
    const string UserCategorySent = "UserCategorySent";

    public AnalyticEventPipe analyticEventPipe;

    protected override void Created()
    {
        // On an excluded device nothing is subscribed and the object is not kept alive.
        if (!AnalyticsUtils.CheckIfAnalyticsShouldWork()) return;
        Scenes.KeepAlive(Object);
        analyticEventPipe.OnInvokedSimpleEvent += SimpleAnalyticsEvent;
        analyticEventPipe.OnInvokedCustomEvent += CustomAnalyticsEvent;
        AtEnd(() =>
        {
            analyticEventPipe.OnInvokedSimpleEvent -= SimpleAnalyticsEvent;
            analyticEventPipe.OnInvokedCustomEvent -= CustomAnalyticsEvent;
        });
        if (ABTestingController.instance.Live() is { } groups)
        {
            groups.OnDownloadComplete += AssignValueToUser;
            AtEnd(() => groups.OnDownloadComplete -= AssignValueToUser);
        }
    }

    public void SimpleAnalyticsEvent(string eventName) => Send(eventName, []);

    public void CustomAnalyticsEvent(string eventName, AnalyticEventPipe.AnalyticParameter[] customParameters) => Send(eventName, customParameters);

    void Send(string name, AnalyticEventPipe.AnalyticParameter[] parameters)
    {
        if (!AnalyticsUtils.CheckIfAnalyticsShouldWork()) return;
        // The parameters are converted only after the wait, so the array must not change once it
        // is handed in.
        Run(WaitAnalyticsDependencies(isReady =>
        {
            if (!isReady) return;
            Device.Analytics.Send(name, Array.ConvertAll(parameters, VerifyCustomParameterValue));
            Log.Info($"Event sent: {name}");
        }));
    }

    Steps WaitAnalyticsDependencies(Action<bool> done)
    {
        // Reading Analytics here also searches for the BackendAnalytics object. Without a manager
        // or that object the event is dropped at once instead of waiting.
        if (AnalyticsBackendManager.Instance.Live() is not { Analytics: not null } backend)
        {
            Log.Error("Analytics could not initialize.");
            done(false);
            yield break;
        }
        while (backend.analyticsLoadState == AnalyticsLoadState.Initializing) yield return Wait.Frame;
        done(backend.analyticsLoadState == AnalyticsLoadState.Initialized);
    }

    /// <summary>
    /// Each constructor fills one value, so the first arm that is not null decides. A whole 0 still
    /// matches the second arm, but an empty text matches none and throws.
    /// </summary>
    static EventValue VerifyCustomParameterValue(AnalyticEventPipe.AnalyticParameter parameter) => parameter switch
    {
        { stringValue: { Length: > 0 } text } => new(parameter.parameterName, text),
        { longValue: { } whole } => new(parameter.parameterName, whole),
        { doubleValue: { } number } => new(parameter.parameterName, number),
        _ => throw new ArgumentException("Parameter null!"),
    };

    /// <summary>Tells once for each installation in which group it is.</summary>
    void AssignValueToUser()
    {
        var group = ABTestingController.instance!.GetABGroup("User AB Group", 0);
        Log.Info("User is in category: " + group);
        var isSent = Preferences.Has(UserCategorySent);
        Log.Info($"UserCategory event status: {isSent}");
        // The preference outlives the session, so a later download on the same installation ends
        // here.
        if (isSent) return;
        CustomAnalyticsEvent("user_ab", [new("user_value", group)]);
        Preferences.Set(UserCategorySent, 1);
        Preferences.Save();
    }
}

/// <summary>The one way by which the game tells what happens in it. Who counts such things listens here.</summary>
public sealed class AnalyticEventPipe : DataAsset
{
    const string ResourcesAssetName = "AnalyticEventPipe";

    /// <summary>One named value: a text, a whole number or a fraction.</summary>
    public sealed class AnalyticParameter
    {
        public readonly string parameterName;
        public readonly string? stringValue;
        public readonly long? longValue;
        public readonly double? doubleValue;

        public AnalyticParameter(string name, string value) => (parameterName, stringValue) = (name, value);
        public AnalyticParameter(string name, long value) => (parameterName, longValue) = (name, value);
        public AnalyticParameter(string name, double value) => (parameterName, doubleValue) = (name, value);
    }

    public Action<string, AnalyticParameter[]>? OnInvokedCustomEvent;
    public Action<string>? OnInvokedSimpleEvent;

    public static AnalyticEventPipe MainPipe { get; set; } = new();

    /// <summary>After the first scene has opened.</summary>
    public static void AutoInitialize()
    {
        var pipe = Resources.Get<AnalyticEventPipe>(ResourcesAssetName);
        if (pipe == null) Log.Error("Could not find AnalyticEventPipe in Resources folder!");
        MainPipe = pipe ?? new();
    }

    public void InvokeSimpleEvent(string eventName) => OnInvokedSimpleEvent?.Invoke(eventName);

    /// <summary>The parameters belong to the listeners from now on: they may read them later.</summary>
    public void InvokeCustomEvent(string eventName, params AnalyticParameter[] parameters) => OnInvokedCustomEvent?.Invoke(eventName, parameters);
}

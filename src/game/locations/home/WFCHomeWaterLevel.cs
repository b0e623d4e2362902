namespace Wrenfold.Custom.Home;

/// <summary>
/// The water of a tub: it rises layer by layer as long as a tap is open, and some time after the last one was closed it runs
/// off. It stays overnight, and goes on from there.
/// </summary>
public sealed class WFCHomeWaterLevel : WFBehaviour
{
    const float Full = 1, Dry = 0.01f, DrainShare = 0.25f;

    /// <summary>The taps, and which of them are open.</summary>
    public WFClickableObject[] clickables = [];
    public bool[] isOn = [];

    /// <summary>The layers from the lowest one, and how much each rises in a frame.</summary>
    public Transform[] waters = [];
    public float[] speed = [];

    /// <summary>Seconds before it begins to rise, and to sink.</summary>
    public float increaseDelay = 0.5f, decreaseDelay = 15;
    public bool isIncreasing;
    [Unsaved] public bool hasListeners;

    readonly OneRun flow;

    public WFCHomeWaterLevel() => flow = new(this);

    protected override void Started()
    {
        flow.Start(isIncreasing ? IncreaseLevel() : DecreaseLevel());
        foreach (var tap in clickables) Touches.Hear(this, tap, down: Clickable_OnPointerDown);
        hasListeners = true;
    }

    int CurrentIndex(WFClickableObject clickable) => Array.IndexOf(clickables, clickable);

    bool IsAllOff() => !Array.Exists(isOn, static open => open);

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        if (sender is not WFClickableObject tap || CurrentIndex(tap) is not (>= 0 and var index) || index >= isOn.Length) return;
        isOn[index] = !isOn[index];
        if (IsAllOff()) flow.Start(DecreaseLevel());
        else if (!isIncreasing) flow.Start(IncreaseLevel());
    }

    Steps IncreaseLevel()
    {
        isIncreasing = true;
        yield return increaseDelay;
        for (var layer = 0; layer < waters.Length; layer++)
            while (waters[layer].LocalScale.Y < Full)
            {
                Raise(layer, speed[layer]);
                yield return Wait.Frame;
            }
    }

    Steps DecreaseLevel()
    {
        isIncreasing = false;
        yield return decreaseDelay;
        for (var layer = waters.Length - 1; layer >= 0; layer--)
            while (waters[layer].LocalScale.Y > Dry)
            {
                Raise(layer, -DrainShare * speed[layer]);
                yield return Wait.Frame;
            }
    }

    void Raise(int layer, float step) => waters[layer].LocalScale += new Vector3(0, step, 0);
}

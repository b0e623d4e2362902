namespace Wrenfold.Custom.Bakery;

/// <summary>Each press makes something so many times as large, or mirrors it. Then it rests for a moment.</summary>
public sealed class WFCClickScaleMultiplier : Behaviour
{
    public Transform? scaleTransform;
    public Vector3 multiplyBy = Vector3.One;
    public float delay;

    bool isScaling;

    protected override void Started() => Touches.Hear(this, Object.First<WFClickableObject>(), down: HandlePress);

    void HandlePress(object sender, Vector2 position)
    {
        if (isScaling || scaleTransform.Live() is not { } thing) return;
        isScaling = true;
        thing.LocalScale *= multiplyBy;
        CallLater(nameof(ResetDelay), delay);
    }

    void ResetDelay() => isScaling = false;
}

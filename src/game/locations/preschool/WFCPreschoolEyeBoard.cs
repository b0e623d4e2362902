/*
 * A tap rolls the chart between two end states: two glides of equal length move the edge and
 * squash the surface, and the end of the second flips rolledUp and calls Show. Show sets an end
 * state at once, without a glide. Taps that come while rolling is true are dropped.
 */
namespace Wrenfold.Custom;

/// <summary>A chart that a tap rolls up and down. Each day begins with it unrolled.</summary>
public sealed class WFCPreschoolEyeBoard : WFInteractive
{
    const float RollTime = 0.5f, RolledScale = 0.04f;

    public SoundClip? rollUpSound, rollDownSound;

    [Unsaved] public bool rolledUp, rolling;
    Transform? surface, rollDown, rollUp;
    Vector2 low, high;

    protected override void Started()
    {
        (rollDown, rollUp, surface) = (Transform.Children[0], Transform.Children[1], Transform.Children[2]);
        (low, high) = (rollDown.LocalPosition.Flat(), rollUp.LocalPosition.Flat());
        SaveCare.Of(this).Settle(() => Show(isUp: false)).Resume(() => Show(rolledUp));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (rolling) return;
        rolling = true;
        WFSoundManager.Instance?.Play(rolledUp ? rollDownSound : rollUpSound);
        // The edge that travels is rollDown in both directions; Show has left it at the height
        // where this roll starts.
        ShowEdge(isUp: false);
        Glide.LocalPlace(this, rollDown!.Object, rolledUp ? low : high, RollTime);
        Glide.Scale(this, surface!.Object, ScaleOf(!rolledUp), RollTime, then: () => Show(rolledUp = !rolledUp));
    }

    void Show(bool isUp)
    {
        Glide.Stop(this);
        rolling = false;
        surface!.LocalScale = ScaleOf(isUp).At(1);
        rollDown!.LocalPosition = (isUp ? high : low).At(rollDown.LocalPosition.Z);
        ShowEdge(isUp);
    }

    static Vector2 ScaleOf(bool isUp) => new(1, isUp ? RolledScale : 1);

    void ShowEdge(bool isUp) => (rollDown!.Object.Active, rollUp!.Object.Active) = (!isUp, isUp);
}

namespace Wrenfold.Extensions;

/// <summary>One flame of a stove, its knob and the place for a pan on it. It stays as a child leaves it.</summary>
public sealed class WFEStove : WFInteractive
{
    /// <summary>Holds the pan.</summary>
    public WFSocket? stoveCont;

    /// <summary>Has the animator of the flames.</summary>
    public Transform? stoveAnimation;

    /// <summary>What the knob plays, and what the flames do.</summary>
    public string animButtonOff = "", animButtonOn = "", animOnName = "", animOffName = "";
    public bool isOn;

    protected override void Started()
    {
        Sockets.Hear(this, stoveCont, HandleStoveReceive, HandleStoveRemove);
        SaveCare.Of(this).Settle(() => HeatContent(false)).Resume(() => HeatContent(isOn)).Refresh(_ => Show(atOnce: true));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOn = !isOn;
        Show(atOnce: false);
    }

    /// <param name="atOnce">As they rest, without the movement that leads there.</param>
    void Show(bool atOnce)
    {
        Turn(Object, isOn ? animButtonOn : animButtonOff, atOnce);
        Turn(stoveAnimation.Live()?.Object, isOn ? animOnName : animOffName, atOnce);
        HeatContent(isOn);
    }

    static void Turn(SceneObject? part, string state, bool atOnce)
    {
        if (part?.First<AnimatorComponent>() is not { } animator) return;
        if (atOnce) animator.Play(state, 1);
        else animator.Play(state);
    }

    void HeatContent(bool on)
    {
        if (stoveCont.Live() is { } place) Flame.Heat(place.Object, on);
    }

    void HandleStoveReceive(object sender, WFDraggableObject draggable)
    {
        if (isOn) Flame.Heat(draggable.Object, true);
    }

    void HandleStoveRemove(object sender, WFDraggableObject draggable) => Flame.Heat(draggable.Object, false);
}

namespace Wrenfold.Custom.Airport;

/// <summary>Shows what the plane does next: take off, or land.</summary>
public sealed class WFCAirportTakeOffLandSign : WFBehaviour
{
    const string Pulse = "lightAnim";

    /// <summary>The first child of each is its lamp.</summary>
    public SceneObject? landSign, takeOffSign;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => Show(WFCAirportControlRoomPlaneManager.Flies));

    /// <summary>The plane has taken off.</summary>
    public void TakeOff() => Show(true);

    /// <summary>It has landed.</summary>
    public void Land() => Show(false);

    internal void Show(bool inAir)
    {
        if (landSign.Live() is not { } land || takeOffSign.Live() is not { } takeOff) return;
        (land.Active, takeOff.Active) = (inAir, !inAir);
        AnimateLight((inAir ? land : takeOff).Transform.Children[0].Object);
    }

    void AnimateLight(SceneObject light)
    {
        Glide.Stop(this);
        Fade.Set(light, 1);
        Tweens.Fade(light, 0, new() { Time = 2, Ease = Ease.Linear, Loop = Loop.Again, Name = Pulse, Owner = this });
    }
}

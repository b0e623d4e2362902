/*
 * Slides a ruler to the top of the collider of whoever is in the socket, and back when they leave.
 * Join has to run first: it takes the ruler's height at that moment as the lowest and starts
 * listening to the socket. Changes in the socket glide, while the save callbacks set the height at
 * once through Put.
 */
namespace Wrenfold.Custom;

/// <summary>A ruler that comes to rest on the head of whoever stands under it.</summary>
public sealed class WFCPreschoolMeasurer : WFBehaviour
{
    const float Range = 1.88f, SlideTime = 1;

    public SoundClip? inSocketSound, outSocketSound;
    public RComponent rRuler = new();

    Transform? ruler;
    float rulerOriginalHeight;
    WhileHeld? measured;
    WFAudioController? ac;

    protected override void Started()
    {
        // Where it is in the morning is its lowest place.
        SaveCare.Of(this).Settle(() => Put(rulerOriginalHeight)).Resume(() => Put(TargetHeight));
        RefWait.When(this, Join, rRuler);
    }

    float TargetHeight => measured?.Thing is { } guest ? HeightOf(guest) : rulerOriginalHeight;

    void Join()
    {
        ruler = rRuler.GetTarget<Transform>()!;
        rulerOriginalHeight = ruler.Position.Y;
        measured = WhileHeld.In(this, Object.First<WFSocket>(), guest => SlideRuler(HeightOf(guest), inSocketSound), _ => SlideRuler(rulerOriginalHeight, outSocketSound));
    }

    /// <summary>
    /// With a lowest height of 1 the range is 1 to 2.88: a top at 2 gives 2, at 5 gives 2.88, at
    /// 0.5 gives 1. Without a collider the lowest height is used.
    /// </summary>
    float HeightOf(WFDraggableObject guest) =>
        Math.Clamp(guest.Physics.DraggableCollider?.Bounds.Top ?? rulerOriginalHeight, rulerOriginalHeight, rulerOriginalHeight + Range);

    void SlideRuler(float targetHeight, SoundClip? sound)
    {
        ac.Live()?.Stop();
        ac = Object.IsShown ? WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform) : null;
        Glide.Place(this, ruler!.Object, ruler.Position.Flat() with { Y = targetHeight }, SlideTime, Ease.InOutQuadratic);
    }

    void Put(float height)
    {
        // A glide still under way would carry the ruler off again.
        Glide.Stop(this);
        if (ruler.Live() is { } moved) moved.Position = moved.Position with { Y = height };
    }
}

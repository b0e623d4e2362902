namespace Wrenfold.Custom.Apartment;

/// <summary>A press folds it out of the wall, and the next one back, unless somebody lies on it. Toys slide off.</summary>
public sealed class WFCApartmentFoldingBed : WFBehaviour
{
    public SoundClip? openSound, closeSound;
    public bool isOut;

    WFEObjectAnimation? objAnim;
    WFSocket? bedSocket;
    WFPlacementCollider? top;

    protected override void Started()
    {
        if (!Fill(out objAnim)) return;
        bedSocket = Object.FirstOwn<WFSocket>(inactiveToo: true);
        top = Object.FirstOwn<WFPlacementCollider>(inactiveToo: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), Fold);
        FrameEnds.Hear(this, objAnim, first: ObjAnim_onStartAnimReached);
    }

    void Fold()
    {
        // Pressed twice at once it would lie there and count as folded.
        if (objAnim.Live() is not { isPlaying: false } || isOut && bedSocket.Live()?.FirstPresent != null) return;
        WFSoundManager.Instance?.Play(isOut ? closeSound : openSound, is3D: true, target: Transform);
        OpenBed();
        isOut = !isOut;
        top.Live()?.SetUsable(isOut);
    }

    void ObjAnim_onStartAnimReached(object sender) => bedSocket.Live()?.DiscardAll();

    public void OpenBed() => objAnim.Live()?.PlayTheAnimation();

    public void CloseBed() => objAnim.Live()?.PlayTheAnimation();
}

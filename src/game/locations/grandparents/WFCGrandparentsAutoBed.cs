namespace Wrenfold.Custom.Grandparents;

/// <summary>A bed with a motor. It moves only while nobody is in it, and on its way back it throws off what was left there.</summary>
public sealed class WFCGrandparentsAutoBed : WFBehaviour
{
    public WFSocket? bedLeft, bedRight;

    /// <summary>Where somebody lies, and by how many degrees they lean with the raised head.</summary>
    public Transform? lying;
    public float lean;

    /// <summary>Carries what was put on the pillow up and down, and all of it stays upright.</summary>
    public Transform? pillow;

    readonly WorkLock work;
    WFClickableObject? clickable;
    WFEObjectAnimation? anim;

    public WFCGrandparentsAutoBed() => work = new(this);

    protected override void Started()
    {
        if (!Fill(out clickable) || !Fill(out anim)) return;
        Taps.Hear(this, clickable, Move, TapMoment.Release);
        FrameEnds.Hear(this, anim, last: Stand, first: LieFlat);
        new StateGate(this).Then(Lean).Follow(anim);
    }

    /// <summary>Whoever waits in the tray, since only the foot of the bed is in view, still has their place in it.</summary>
    public bool HasNoCharacters()
    {
        var sleepers = WFECharacterController.characters.Count(one => one.Visibility.Transform.IsWithin(Transform));
        Log.Info($"{sleepers}");
        return sleepers == 0;
    }

    void Move()
    {
        if (!HasNoCharacters()) return;
        work.Take(clickable!.EventCollider);
        anim!.PlayTheAnimation();
    }

    void Lean(bool isUp)
    {
        var angles = new Vector3(0, 0, isUp ? lean : 0);
        lying.Live()?.LocalAngles = angles;
        if (pillow.Live() is not { } head) return;
        head.LocalAngles = angles;
        foreach (var thing in head.Children) thing.Angles = Vector3.Zero;
    }

    void Stand(object sender) => work.Release();

    void LieFlat(object sender)
    {
        work.Release();
        bedLeft.Live()?.DiscardAll();
        bedRight.Live()?.DiscardAll();
    }
}

namespace Wrenfold.Extensions;

/// <summary>Blows piles of leaves away, bit by bit. Left alone they gather again.</summary>
public sealed class WFELeafBlower : WFInteractive
{
    const float Idling = 1, Working = 1.2f;

    /// <summary>The nozzle.</summary>
    public SceneObject? targetPoint;
    public float castRadius = 0.5f;

    /// <summary>Shows while it runs.</summary>
    public SceneObject? working;
    public SoundClip? audioClip;
    public WFEInstantiateParticleSystem? airPart, leafPart;

    /// <summary>Seconds for each bit.</summary>
    public float blowAwayLeafpile = 1, regenerateLeafpile = 3;

    readonly Dictionary<Transform, Routine> regenList = [];
    readonly OneRun blowing;
    OwnedSound? audioController;
    Transform? leafpile;

    public WFELeafBlower() => blowing = new(this);

    protected override void Started()
    {
        audioController = new(this, audioClip, loop: true);
        SetOn(false);
        SaveCare.Of(this).Settle(GatherAll);
    }

    void SetOn(bool on)
    {
        if (working.Live() is { } motor) motor.Active = on;
        audioController?.Set(on);
        SetEffect(airPart, on);
        SetEffect(leafPart, on && leafpile.Live() != null);
    }

    static void SetEffect(WFEInstantiateParticleSystem? holder, bool on)
    {
        if (holder.Live()?.particleSys.Live() is not { } effect || effect.IsEmitting == on) return;
        if (on) effect.Play();
        else effect.Stop();
    }

    protected override void OnPointerDown(object sender, Vector2 position) => SetOn(true);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        SetOn(false);
        if (leafpile.Live() is { } pile && StageOf(pile) < 0) Leave();
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        LookToMiddle();
        var nozzle = targetPoint!.Transform.Position.Flat();
        // Asked for the blower, leaves go before the seat or bed beside them.
        var blower = GetObject<WFDraggableObject>()!;
        var region = blower.Physics.GetSensitiveUnderMe(blower, nozzle, true, castRadius);
        var pile = region?.Name.Contains("leafpile", StringComparison.OrdinalIgnoreCase) == true ? region.Transform : null;
        if (pile == null) Leave();
        else if (leafpile.Live() == null) Blow(pile);
    }

    /// <summary>It blows to where there is room.</summary>
    void LookToMiddle()
    {
        var sign = WFCameraBounds.Instance!.WorldPositionX > WorldPositionX ? -1 : 1;
        if (MathF.Sign(Scale.X) != sign) Transform.LocalScale = new(sign * MathF.Abs(Scale.X), Scale.Y, 1);
    }

    void Blow(Transform pile)
    {
        leafpile = pile;
        if (regenList.Remove(pile, out var gathering)) gathering.Stop();
        SetPitch(Working);
        SetEffect(leafPart, true);
        blowing.Start(BlowAway(pile));
    }

    void SetPitch(float pitch)
    {
        if (audioController?.Controller is { } motor) motor.Pitch = pitch;
    }

    Steps BlowAway(Transform pile)
    {
        for (var stage = StageOf(pile); stage >= 0;)
        {
            yield return blowAwayLeafpile;
            Show(pile, --stage);
        }
        // Nobody holds it any more who could leave the place.
        if (!GetObject<WFDraggableObject>()!.IsMoving) Leave();
    }

    void Leave()
    {
        if (leafpile.Live() is not { } pile) return;
        leafpile = null;
        blowing.Stop();
        SetPitch(Idling);
        SetEffect(leafPart, false);
        regenList[pile] = Run(Gather(pile));
    }

    Steps Gather(Transform pile)
    {
        for (var stage = StageOf(pile); stage < pile.Children.Count - 1;)
        {
            yield return regenerateLeafpile;
            Show(pile, ++stage);
        }
        regenList.Remove(pile);
    }

    /// <summary>The next day all leaves are back.</summary>
    void GatherAll()
    {
        Leave();
        foreach (var (pile, gathering) in regenList)
        {
            gathering.Stop();
            if (pile.Live() != null) Show(pile, pile.Children.Count - 1);
        }
        regenList.Clear();
    }

    /// <summary>The number of what shows of a pile; -1 when it is gone.</summary>
    static int StageOf(Transform pile)
    {
        for (var i = pile.Children.Count - 1; i >= 0; i--)
            if (pile.Children[i].Object.Active) return i;
        return -1;
    }

    static void Show(Transform pile, int stage)
    {
        for (var i = 0; i < pile.Children.Count; i++) pile.Children[i].Object.Active = i == stage;
    }
}

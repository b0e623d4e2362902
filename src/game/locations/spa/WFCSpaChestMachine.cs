/*
 * Moves a stack of weights between two heights while the socket is occupied, with sound, particles
 * and the pull animation switched alongside. Join waits for the references, then lets the socket's
 * changes call Run. Lift restarts itself endlessly, so Run and the save step have to stop the
 * glide; GoOn picks the movement up again after a save.
 */
namespace Wrenfold.Custom;

/// <summary>Lifts its weights up and down for as long as somebody sits there.</summary>
public sealed class WFCSpaChestMachine : WFBehaviour
{
    const float Low = 1.85f, High = 3.54f, LiftTime = 0.75f, DropTime = 0.2f;

    /// <summary>What moves with each pull.</summary>
    public RComponent anim = new();

    /// <summary>They hang on a rope, which shortens as they rise.</summary>
    public RObject weights = new(), rope = new();
    public SoundClip? loop;
    public RComponent part = new();

    OwnedSound? audContr;

    protected override void Started()
    {
        audContr = new(Transform.Parent ?? Transform, loop, loop: true);
        SaveCare.Of(this).Settle(() => Glide.Stop(this));
        RefWait.When(this, Join, weights, anim);
    }

    void Join()
    {
        Hang(Low);
        WhileHeld.In(this, Object.First<WFSocket>(), _ => Run(true), _ => Run(false));
        SaveCare.Of(this).Resume(GoOn);
    }

    bool IsTaken => Object.First<WFSocket>() is { Count: > 0 };

    void GoOn()
    {
        if (IsTaken) Lift(High);
        else Hang(Low);
    }

    void Run(bool on)
    {
        audContr!.Set(on);
        part.GetTarget<WFEInstantiateParticleSystem>()?.Set(on);
        if (anim.GetTarget<WFEObjectAnimation>() is { } pull)
        {
            if (on) pull.PlayTheAnimation();
            else pull.StandStill();
        }
        // Ends the repeating lift; the next glide starts from the height reached here.
        Glide.Stop(this);
        if (on) Lift(High);
        else Glide.Value(this, Height, Low, Hang, DropTime);
    }

    /// <summary>
    /// Used only once Join has run, which waits for weights.
    /// </summary>
    float Height => weights.Target!.Transform.LocalPosition.Y;

    /// <summary>
    /// The two ends swap by subtraction: after 3.54 comes 1.85 + 3.54 - 3.54 = 1.85, and after that
    /// 3.54 again.
    /// </summary>
    void Lift(float to) => Glide.Value(this, Height, to, Hang, LiftTime, Ease.Linear, then: () => Lift(Low + High - to));

    void Hang(float height)
    {
        if (weights.Target?.Transform is not { } stack) return;
        stack.LocalPosition = stack.LocalPosition with { Y = height };
        // The rope has full length at Low and 1 - 0.74 = 0.26 of it at High; halfway, at 2.695, it
        // is 0.63.
        if (rope.Target?.Transform is { } line) line.LocalScale = new(1, 1 - (height - Low) / (High - Low) * 0.74f, 1);
    }
}

/*
 * Paints only when a bottle is on the mat and a guest who is no baby sits in the chair, whichever
 * comes first. Both arrivals call StartPainting, which borrows the brush from the bottle and runs
 * Paint; either departure, a save, the end of the object or the elapsed time leads to Reset, which
 * gives the brush back.
 */
namespace Wrenfold.Custom;

/// <summary>A table that paints the nails of whoever sits at it, as soon as a bottle stands on it. The brush comes by itself.</summary>
public sealed class WFCSpaNailPolisher : WFBehaviour
{
    const float PaintTime = 2.5f;
    static readonly Vector3 brushInBottle = new(0, 0.25f, 0);

    /// <summary>Where one sits.</summary>
    public WFSocket? rightCharSock;

    /// <summary>Carries the brush, and moves with the states of the animation.</summary>
    public Transform? animParent;
    public AnimatorComponent? anim;
    public SoundClip? sound;
    public RComponent particle = new();

    readonly OneRun painting;
    readonly WorkLock busy;
    OwnedSound? strokes;
    Transform? movingPart, look;
    WFSocket? mat;
    WhileHeld? guest;

    public WFCSpaNailPolisher() => (painting, busy) = (new(this), new(this));

    protected override void Started()
    {
        // Needed before Reset can run, since that stops this sound without a null check.
        strokes = new(this, sound);
        SaveCare.Of(this).Settle(Reset);
        AtEnd(Reset);
        if (!Fill(out mat)) return;
        Sockets.Hear(this, mat, (_, _) => StartPainting(), (_, _) => Reset(), before: (_, next) => mat.MakeRoomFor(next));
        // Until this is assigned guest is null, and StartPainting returns without painting.
        guest = WhileHeld.In(this, rightCharSock, _ => StartPainting(), _ => Reset());
    }

    void StartPainting()
    {
        if (mat.Live()?.FirstPresent is not { } polish || guest?.Thing.Live()?.Object.First<WFECharacterController>() is not { bodyType: not CharacterBodyType.Baby } person) return;
        // The brush has to be the second child of the bottle's picture; with fewer than two
        // children nothing is painted.
        if (polish.Sprites?.Transform is not { Children: [_, var brush, ..] } bottleLook) return;
        // Returns a brush still borrowed from an earlier run. It also clears both fields, so they
        // are set only afterwards.
        Reset();
        (movingPart, look) = (brush, bottleLook);
        painting.Start(Paint(polish, person));
    }

    Steps Paint(WFDraggableObject polish, WFECharacterController person)
    {
        strokes!.Play();
        // Holds the bottle's drag collider for the length of the painting; Reset releases it.
        busy.Take(polish.Physics.DraggableCollider);
        // The parent changes first, because the zero below is measured from the new one.
        movingPart!.Parent = animParent;
        movingPart.LocalPosition = Vector3.Zero;
        // The states are named after the chair, which is the higher the smaller the guest is.
        anim.Live()?.Play(person.bodyType switch
        {
            CharacterBodyType.Adult => "nailPolisherKid",
            CharacterBodyType.Teenager => "nailPolisherTeen",
            _ => "nailPolisherAdult",
        });
        if (particle.GetTarget<WFEInstantiateParticleSystem>() is { particleSys: { } sparkles } effect)
        {
            // Without a right hand the effect stays where it was.
            if (person.socketData.rightHand.Live() is { } hand) effect.Transform.Position = hand.WorldPosition3;
            sparkles.StartColor = polish.Object.First<WFEDataHolder>()?.colors ?? Color.White;
            sparkles.Play();
        }
        yield return PaintTime;
        // Finishes through the same path as an interruption, so the brush returns in both cases.
        Reset();
    }

    void Reset()
    {
        painting.Stop();
        busy.Release();
        strokes!.Stop();
        anim.Live()?.Play("Default");
        if (particle.GetTarget<WFEInstantiateParticleSystem>() is { } effect) effect.Set(false);
        // Both must still exist: the bottle may have been destroyed during the stroke, or no brush
        // was borrowed.
        if (movingPart.Live() is { } brush && look.Live() is { } place)
        {
            brush.Parent = place;
            brush.Angles = Vector3.Zero;
            brush.LocalPosition = brushInBottle;
        }
        (movingPart, look) = (null, null);
    }
}

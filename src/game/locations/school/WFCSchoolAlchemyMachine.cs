/*
 * Lets a known vial react in the bowl while the burner is lit. The burner switch and the socket
 * both lead to React, which starts DoReaction only when flame and vial are there together; it
 * bubbles for a while and then calls Show. Putting out the flame or taking out the vial stops the
 * bubbling before anything comes out. For a save everything is brought to rest, and a reaction
 * that was cut short starts over afterwards.
 */
namespace Wrenfold.Custom;

/// <summary>A bowl over a burner. What is in a vial bubbles there for a while, and then shows what it can do.</summary>
public sealed class WFCSchoolAlchemyMachine : WFBehaviour
{
    const string RainbowState = "rainbowVial", CracksGlass = "violet";
    const float BubblingTime = 4, CrackedTime = 4, PulseTime = 0.4f;

    [Record]
    public sealed class VialAndReaction
    {
        public RObject vial = new();

        /// <summary>What comes out in the end. Without any it is the rainbow.</summary>
        public WFEInstantiateParticleSystem? part;

        /// <summary>Of what bubbles in the bowl; fully transparent for all colours at once.</summary>
        public Color vialColor;
        public SoundClip? reactionSound;
    }

    /// <summary>No other ones fit into the bowl.</summary>
    public List<VialAndReaction> vials = [];
    public AnimatorComponent? rainbowAnim;

    /// <summary>The button of the burner. The flame is below it.</summary>
    public RComponent fire = new();
    public Sprite? fireOn, fireOff;
    public RObject inBowlReaction = new(), inBowlReactionRainbow = new(), brokenGlass = new();
    public SoundClip? fireLoop, vialInSocket;

    readonly OneRun reaction;
    /// <summary>
    /// Stored, so the switch is set up with the flame as it was left.
    /// </summary>
    [Stored] bool burns;
    OwnedSound? burning, heating;
    WhileHeld? bowl;
    bool wasCutShort;

    public WFCSchoolAlchemyMachine() => reaction = new(this);

    protected override void Started()
    {
        (burning, heating) = (new(this, fireLoop, loop: true), new(this, vialInSocket));
        var socket = Object.First<WFSocket>()!;
        // A vial without an entry in vials is refused, so React normally meets only known ones.
        SocketFilter.Refuse(this, socket, vial => ReactionOf(vial) == null);
        RefWait.When(this, () =>
        {
            _ = new TapSwitch(this, fire.GetTarget<WFClickableObject>(), burns, Burn, _ => React());
            bowl = WhileHeld.In(this, socket, _ => React(), _ => StopReaction());
            // The field bowl is null until WhileHeld.In has returned, and React does nothing
            // before that. This call takes care of a vial that is already in the bowl over a lit
            // burner.
            React();
        }, fire);
        SaveCare.Of(this).Settle(ComeToRest).Resume(() =>
        {
            if (wasCutShort) React();
        });
    }

    void Burn(bool on)
    {
        burns = on;
        burning!.Set(on);
        var burner = fire.GetTarget<WFClickableObject>()!.Object;
        burner.FirstBelow<WFEInstantiateParticleSystem>()?.Set(on);
        burner.FirstBelow<SpriteDisplay>()!.Sprite = on ? fireOn : fireOff;
        if (!on) StopReaction();
    }

    void React()
    {
        // Called from either side, whichever comes last: flame first and then vial, or the other
        // way round.
        if (burns && bowl?.Thing.Live() is { } vial) reaction.Start(DoReaction(vial));
    }

    public Steps DoReaction(WFDraggableObject vial)
    {
        heating!.Play();
        var known = ReactionOf(vial);
        if (known != null) Bubble(known.vialColor);
        // Whatever stops the run during this wait also keeps Show from happening, and the next
        // start waits the full time again.
        yield return BubblingTime;
        StopBubbling();
        if (known != null) Show(known);
    }

    /// <summary>What has come out already goes on.</summary>
    public void StopReaction()
    {
        reaction.Stop();
        heating!.Stop();
        StopBubbling();
    }

    public void FixGlass() => brokenGlass.Target?.Active = false;

    /// <summary>
    /// A vial whose number is 0 matches no entry, not even one whose own ID is 0.
    /// </summary>
    VialAndReaction? ReactionOf(WFDraggableObject vial) => (int)vial is not 0 and var id ? vials.Find(known => known.vial.ID == id) : null;

    void Bubble(Color color)
    {
        // Any alpha above 0 picks the bubbles that are tinted below; alpha 0 picks the rainbow
        // ones, which keep their own colours.
        var chosen = color.A > 0 ? inBowlReaction : inBowlReactionRainbow;
        if (chosen.Target is not { } bubbles) return;
        if (color.A > 0)
            foreach (var picture in bubbles.AllBelow<SpriteDisplay>(inactiveToo: true)) picture.Color = color;
        bubbles.Active = true;
        Tweens.ScaleTo(bubbles, new() { Owner = this, InPlane = new(1.2f), Time = PulseTime, Ease = Ease.Linear, Loop = Loop.BackAndForth });
    }

    void StopBubbling()
    {
        // Both are put back, since nothing records which of them was chosen; for the idle one this
        // changes nothing that shows.
        StopTween(inBowlReaction);
        StopTween(inBowlReactionRainbow);
    }

    void StopTween(RObject tween)
    {
        if (tween.Target is not { } bubbles) return;
        Glide.Stop(this, bubbles);
        bubbles.Active = false;
        // The pulse between 1 and 1.2 can be stopped at any size, and the next one should begin
        // from 1.
        bubbles.Transform.LocalScale = Vector3.One;
    }

    void Show(VialAndReaction known)
    {
        WFSoundManager.Instance?.Play(known.reactionSound, is3D: true, target: Transform);
        if (known.part.Live() is not { } effect)
        {
            rainbowAnim.Live()?.Play(RainbowState, 0);
            return;
        }
        effect.Play();
        // Decided by the name of the effect, with case: renaming its object can end the cracking.
        if (!effect.Name.Contains(CracksGlass)) return;
        brokenGlass.Target?.Active = true;
        CallLater(nameof(FixGlass), CrackedTime);
    }

    void ComeToRest()
    {
        // Has to be read before StopReaction ends the run. A reaction that has already reached
        // Show is no longer running, and so is not repeated on resuming.
        wasCutShort = reaction.IsRunning;
        StopReaction();
        // The glass is mended at once, without waiting for the delayed call.
        FixGlass();
    }
}

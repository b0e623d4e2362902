/*
 * Switches a stage between Play and Rest as a record enters or leaves the socket. Rest undoes what
 * Play began and also runs once at the start, so that lights, ball and speakers begin from a known
 * state.
 */
namespace Wrenfold.Custom;

/// <summary>A record on the table, and the whole stage plays: speakers throb, lamps blink, the ball turns, in the colour of the record.</summary>
public sealed class WFCDanceSchoolDjTableMusic : WFBehaviour
{
    const float Throb = 1.1f, Beat = 0.2f, Blink = 0.5f;

    public RObject[] speakers = [], glowingLights = [];

    /// <summary>Shows only while it turns.</summary>
    public RComponent discoBall = new();

    /// <summary>Lights for the records whose names hold 214, 216 and 215.</summary>
    public RObject green = new(), yellow = new(), pink = new();
    public WFEInstantiateParticleSystem[] particles = [];

    LampRow? glows;

    protected override void Started()
    {
        // Needed before Rest, which already uses it to put the lamps out.
        glows = new(this, glowingLights.Length, (at, lit) => glowingLights[at].Target?.Active = lit);
        Rest();
        WhileHeld.In(this, Object.First<WFSocket>(), Play, _ => Rest());
    }

    void Play(WFDraggableObject record)
    {
        var (name, light) = (record.Name, default(RObject));
        // The first match wins, so a name with both 214 and 216 gives green. With none of the
        // three no coloured light comes on, but the rest still plays.
        if (name.Contains("214")) light = green;
        else if (name.Contains("215")) light = pink;
        else if (name.Contains("216")) light = yellow;
        light?.Target?.Active = true;
        foreach (var effect in particles) effect.Live()?.Play();
        foreach (var speaker in speakers)
            if (speaker.Target is { } box) Tweens.ScaleTo(box, new() { InPlane = new(Throb), Time = Beat, Ease = Ease.Linear, Loop = Loop.BackAndForth, Owner = this });
        if (discoBall.GetTarget<WFEObjectAnimation>() is { } ball)
        {
            // Made active before its animation starts; Rest goes the other way round and halts it
            // first.
            ball.Active = true;
            ball.PlayTheAnimation();
        }
        glows!.Blink(Blink, Blink);
    }

    void Rest()
    {
        if (discoBall.GetTarget<WFEObjectAnimation>() is { } ball)
        {
            ball.StandStill();
            ball.Active = false;
        }
        green.Target?.Active = false;
        yellow.Target?.Active = false;
        pink.Target?.Active = false;
        foreach (var effect in particles) effect.Live()?.particleSys.Live()?.Stop();
        glows!.Set(false);
        // The throbbing has to stop before the scales are reset, or it would go on changing them
        // and leave a speaker at some size between 1 and 1.1.
        Glide.Stop(this);
        foreach (var speaker in speakers)
            if (speaker.Target is { } box) box.Transform.LocalScale = Vector3.One;
    }
}

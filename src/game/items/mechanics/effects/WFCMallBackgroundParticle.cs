namespace Wrenfold.Custom;

/// <summary>Snow, bubbles or confetti, now thicker, now thinner, as long as somebody looks into their room.</summary>
public sealed class WFCMallBackgroundParticle : WFBehaviour
{
    public WFGeneralGameManager.RoomInformations? room;

    /// <summary>The one that is here, if nothing is said.</summary>
    [Unsaved] public ParticleEffect? ps;

    /// <summary>How many come in a second: at least, and at most.</summary>
    public Vector2 emission = new(5, 200);

    /// <summary>After how many seconds that changes: at least, and at most.</summary>
    public Vector2 timeChange = new(15, 60);
    public int maxParticles = 1000;

    InRoom? seen;

    protected override void Started()
    {
        ps = ps.Live() ?? Object.FirstBelow<ParticleEffect>();
        if (ps.Live() is not { } effect) return;
        effect.Most = maxParticles;
        Run(EmissionModifier());
        seen = new(this, name => name == room?.RoomName, Switch);
        if (!seen.Shows) Switch(false);
    }

    void Switch(bool shows)
    {
        if (ps.Live() is not { } effect) return;
        if (shows) effect.Play();
        else effect.Stop();
    }

    Steps EmissionModifier()
    {
        while (true)
        {
            ChangeEmission();
            yield return Chance.Float(timeChange.X, timeChange.Y);
        }
    }

    public void ChangeEmission()
    {
        if (ps.Live() is { } effect) effect.Rate = (int)Chance.Float(emission.X, emission.Y);
    }
}

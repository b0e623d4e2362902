namespace Wrenfold.Custom.FireStation;

/// <summary>Where soap soaks in. A tool of its kind that stays there for a while cleans the engine by itself.</summary>
public sealed class WFCFireStationHover : WFBehaviour
{
    const float Soaking = 3;

    public SoundClip? sound;

    /// <summary>The number that a tool bears.</summary>
    public int id;

    readonly OneRun soaking;
    bool isInHover;

    public WFCFireStationHover() => soaking = new(this);

    protected override void Started()
    {
        if (!Fill<WFHovering>(out var region)) return;
        var foaming = new OwnedSound(this, sound, loop: true);
        Sockets.HearOver(this, region, enter: Enter, exit: Leave);

        void Enter(object sender, WFDraggableObject tool, Vector2 position) => Foam(tool, true);

        void Leave(object sender, WFDraggableObject tool, Vector2 position) => Foam(tool, false);

        void Foam(WFDraggableObject tool, bool on)
        {
            if (tool.Object.First<WFEDataHolder>() is not { } data || data.ints != id) return;
            foaming.Set(isInHover = on);
            if (on)
            {
                tool.Object.FirstBelow<ParticleEffect>()?.Play();
                soaking.Start(Soak(), WhileRunning.Ignore);
            }
            else tool.Object.FirstBelow<ParticleEffect>()?.Stop();
        }
    }

    /// <summary>A hand that slips off for a moment need not begin anew.</summary>
    Steps Soak()
    {
        Log.Info("START TIMING 3", this);
        yield return Soaking;
        Log.Info("END TIMING 3", this);
        if (isInHover) Transform.Parent?.Object.FirstBelow<WFCFireStationPolygon>()?.ShowCleanParticle();
    }
}

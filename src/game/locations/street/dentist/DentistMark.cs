namespace Wrenfold.Custom.Street;

/// <summary>What is wrong on a tooth. It fades under the right tool.</summary>
public abstract class DentistMark : WFBehaviour
{
    const float Gone = 0.3f;

    readonly OneRun work;
    WFCStreetDentistMiniGameTooth? tooth;
    SpriteDisplay? spr;

    protected DentistMark() => work = new(this);

    public abstract int Points { get; }

    protected WFCStreetDentistMiniGameManager? Game { get; private set; }

    /// <summary>The end of the tool that helps.</summary>
    protected abstract Collider? Tool { get; }

    /// <summary>How much of the colour goes in a second.</summary>
    protected abstract float Speed { get; }

    /// <summary>Whether the tool has to move.</summary>
    protected abstract bool NeedsRubbing { get; }

    public void Initialize(WFCStreetDentistMiniGameManager manager, WFCStreetDentistMiniGameTooth owner)
    {
        (Game, tooth, spr) = (manager, owner, Object.First<SpriteDisplay>()!);
        work.Stop();
        Object.Active = true;
        spr.Color = spr.Color with { A = 1 };
    }

    /// <summary>Shows and sounds that the tool is at work.</summary>
    protected abstract void ToolWorks(bool on);

    protected override void TriggerBegan(Collider other)
    {
        if (Game.Live() == null || other != Tool) return;
        ToolWorks(true);
        work.Start(Wane(other));
    }

    protected override void TriggerEnded(Collider other)
    {
        if (Game.Live() == null || other != Tool) return;
        ToolWorks(false);
        work.Stop();
    }

    Steps Wane(Collider tool)
    {
        while (spr!.Color.A > Gone)
        {
            var last = tool.Transform.Position;
            yield return Wait.Frame;
            if (NeedsRubbing)
            {
                if (tool.Transform.Position == last) continue;
                // The end of another one under the same tool has silenced it.
                ToolWorks(true);
            }
            spr.Color = spr.Color with { A = spr.Color.A - Speed * Clock.FrameTime };
        }
        ToolWorks(false);
        Object.Active = false;
        tooth!.ShowFeeling();
        Game!.FixedATooth(Points);
    }
}

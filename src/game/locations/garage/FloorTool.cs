namespace Wrenfold.Custom;

/// <summary>A tool that rises through the floor.</summary>
public abstract class FloorTool : CarWashTool
{
    const float LidTime = 0.5f;

    /// <summary>The lid over it, or whatever moves when it comes and goes.</summary>
    public WFEObjectAnimation? anim;

    protected sealed override Vector2 RestPlace => new(459.786f, -1.69f);
    protected sealed override Vector2 Approach => new(0, 4.27f);

    protected override float OpenWay()
    {
        anim.Live()?.PlayTheAnimation();
        return 0;
    }

    protected override float CloseWay()
    {
        anim.Live()?.PlayTheAnimation();
        return LidTime;
    }
}

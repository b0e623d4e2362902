namespace Wrenfold.Extensions;

/// <summary>The part of a thing that can be washed. Rubbed for long enough it sparkles, and can be washed again later.</summary>
public abstract class WFEPolygon : Behaviour
{
    const float Rest = 3.5f;

    /// <summary>How much washing it needs: twice the seconds that a sponge moves over it.</summary>
    public float cleanTime = 3;

    /// <summary>The outline, seen from the object.</summary>
    public Vector2[] polyDefault = [];

    /// <summary>The foam under the sponge, and the sparkle at the end.</summary>
    public WFEInstantiateParticleSystem? washParticle, cleanParticle;
    [Unsaved] public float _cleanTime;

    /// <summary>It has just sparkled, and rests before it can be washed again.</summary>
    [Unsaved] public bool isShowParticle;

    /// <summary>It is still there, and looks now and then whether to begin anew.</summary>
    [Unsaved] public bool checkParticle;

    private protected ParticleEffect? Foam => washParticle.Live()?.particleSys.Live();

    protected override void Started()
    {
        _cleanTime = cleanTime;
        checkParticle = true;
    }

    protected override void Removed() => checkParticle = false;

    /// <summary>Hidden meanwhile, behind a door or in a car, it rests anew: the old rest has ended without an end.</summary>
    protected override void SwitchedOn()
    {
        if (isShowParticle) StopWashParticle();
    }

    /// <summary>Washes at a place of the world; false when there is nothing to wash.</summary>
    public abstract bool MoveWashParticle(Vector2 point);

    public abstract void ShowCleanParticle();

    public void StopWashParticle()
    {
        Stop(nameof(YResetWashParticle));
        Foam?.Object.Active = false;
        Run(YResetWashParticle());
    }

    public Steps YResetWashParticle()
    {
        yield return Rest;
        Foam?.Object.Active = true;
        isShowParticle = false;
        _cleanTime = cleanTime;
    }
}

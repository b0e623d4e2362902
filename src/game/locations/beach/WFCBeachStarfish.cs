namespace Wrenfold.Custom.Beach;

/// <summary>Wobbles like jelly.</summary>
public sealed class WFCBeachStarfish : WFBehaviour
{
    const float Time = 1;

    WFEInstantiateParticleSystem? ps;
    Vector2 size;

    protected override void Started()
    {
        FillFromCildren(out ps);
        size = Scale;
        _ = new TapShow(this, Object.First<WFClickableObject>(), Wobble, Rest);
    }

    Steps Wobble()
    {
        ps.Live()?.Play();
        Tweens.PunchScale(Object, new() { X = 0.5f, Y = 0.2f, Time = Time, Owner = this });
        yield return Time;
    }

    void Rest()
    {
        Glide.Stop(this);
        Scale = size;
    }
}

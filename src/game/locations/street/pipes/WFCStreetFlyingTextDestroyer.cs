namespace Wrenfold.Custom.Street;

/// <summary>A text that rises from where something was won, and is gone.</summary>
public sealed class WFCStreetFlyingTextDestroyer : WFBehaviour
{
    const float Rise = 0.4f, Life = 1.5f;

    /// <summary>Sends up a copy of it.</summary>
    public void Fly(Vector2 place, float size, float speed)
    {
        var copy = PassingCopy.Show(Object, place.At(0), Object.Parent, life: Life);
        Glide.Place(this, copy, place + new Vector2(0, Rise), ease: Ease.OutSine, speed: speed);
        Tweens.ScaleTo(copy, new() { InPlane = new(size), Speed = speed / 2, Ease = Ease.OutSine, Owner = this });
        Glide.Alpha(this, copy, 0, Life, Ease.InCubic);
    }
}

namespace Wrenfold.Custom.Bakery;

/// <summary>A loudspeaker that throbs with its music. A tap turns it on and off; overnight it is silent.</summary>
public sealed class WFCSpeakerScaleTweener : WFBehaviour
{
    const float Beat = 0.2f, Throb = 0.1f;

    public SoundClip? sound;
    public WFEInstantiateParticleSystem? psInstance;
    public float volume = 1;

    WFClickableObject? _clickable;

    /// <summary>What throbs. A finger finds the rest where it was.</summary>
    SceneObject look = null!;
    bool _isPlaying;
    OwnedSound? _audio;

    protected override void Started()
    {
        _clickable = Object.First<WFClickableObject>();
        look = Transform.Children[0].Object;
        _audio = new(this, sound, loop: true, volume: volume);
        BeStill();
        SaveCare.Of(this).Settle(BeStill);
        Taps.Hear(this, _clickable, () =>
        {
            if (_isPlaying) Stop();
            else Play();
        });
    }

    public void Play()
    {
        _isPlaying = true;
        _audio!.Set(true);
        Tween();
        psInstance.Live()?.Play();
    }

    /// <summary>Evenly there and back: a punch this short has its swing between two frames, and nobody sees it.</summary>
    void Tween()
    {
        BeStill();
        Tweens.ScaleTo(look, new() { InPlane = new(1 + Throb), Time = Beat / 2, Ease = Ease.InOutSine, Loop = Loop.BackAndForth, Owner = this });
    }

    public void Stop()
    {
        _isPlaying = false;
        _audio!.Stop();
        Tweens.Stop(look);
        BeStill();
        psInstance.Live()?.Set(false);
    }

    void BeStill() => look.Transform.LocalScale = Vector3.One;
}

namespace Wrenfold.Custom;

/// <summary>Its sails turn once in a second. A tap stops them or sets them going.</summary>
public sealed class WFCFarmHouseWindMill : WFInteractive
{
    const float Speed = 360;

    public bool isOn;
    public SoundClip? loopSound;

    /// <summary>The sails: this object, if nothing is said.</summary>
    public Transform? blades;

    OwnedSound? ac;
    Spin? turning;

    protected override void Started()
    {
        ac = new(this, loopSound, loop: true);
        turning = new(this, blades.Live() ?? Transform, Speed);
        // In the morning it turns without a sound.
        if (isOn) Turn();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOn = !isOn;
        ac!.Set(isOn);
        Turn();
    }

    void Turn()
    {
        turning!.Set(isOn);
        foreach (var effect in Object.AllBelow<WFEInstantiateParticleSystem>()) effect.Set(isOn);
    }
}

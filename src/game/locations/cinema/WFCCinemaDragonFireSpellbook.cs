namespace Wrenfold.Custom.Cinema;

/// <summary>A dragon that wakes up and breathes fire while a finger is near its head.</summary>
public sealed class WFCCinemaDragonFireSpellbook : Spellbook
{
    public WFEInstantiateParticleSystem? partInst;
    public SpriteDisplay? dragonsHead;
    public Sprite? sleepingHead, awakeHead;
    public SoundClip? fireSound;

    /// <summary>How near is near.</summary>
    public float reach = 0.3f;

    protected override SoundClip? Sound => fireSound;

    protected override bool IsReached(Vector2 finger) => Vector2.Distance(WorldPosition, finger) < reach;

    protected override void Work(bool works)
    {
        if (dragonsHead.Live() is { } head) head.Sprite = works ? awakeHead : sleepingHead;
        Set(partInst.Live()?.particleSys, works);
    }
}

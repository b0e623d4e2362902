namespace Wrenfold.Custom;

/// <summary>After each press its thing cannot be touched for a while.</summary>
public sealed class WFCClickCooldown : WFBehaviour
{
    public float time;
    [Unsaved] public bool onCooldown;
    public WFClickableObject? click;

    readonly WorkLock untouchable;

    public WFCClickCooldown() => untouchable = new(this);

    protected override void Started()
    {
        if (time <= 0) time = 0.5f;
        if (click.Live() == null) return;
        click!.SetCollider(true);
        if (Fill(out click)) Touches.Hear(this, click, down: Rest);
    }

    void Rest(object sender, Vector2 position)
    {
        if (onCooldown) return;
        onCooldown = true;
        untouchable.Take(click!.Object.First<Collider>());
        CallLater(nameof(Cooldown), time);
    }

    public void Cooldown()
    {
        onCooldown = false;
        untouchable.Release();
    }
}

namespace Wrenfold.Custom.FireStation;

/// <summary>A fire behind a window, which water makes smaller until it is out. What is seen of it is its first child.</summary>
public sealed class WFCMissionFire : WFBehaviour
{
    const float Out = 0.1f, Dying = 0.5f;

    static readonly Vector3 away = new(0, 100, 0);

    /// <summary>What one hit of water takes off.</summary>
    public float speed = 0.01f;

    float size1, size2, shown;
    List<ParticleEffect> part = [];
    WFEFire? _fire;
    OwnedSound? _aud;

    public WFEFire? fire => _fire.Live() ?? (_fire = Object.First<WFEFire>());

    OwnedSound aud => _aud ??= new(this, fire?.sound, loop: true);

    bool Burns => fireSize > Out;

    /// <summary>From 0, when it is out, to 1.</summary>
    public float fireSize
    {
        get => fire?.fireHealth ?? 0;
        set
        {
            if (part.Count < 2 || fire is not { } fed) return;
            var size = Math.Clamp(value, 0, 1);
            if (size <= Out)
            {
                fed.StopFire(Dying);
                SetSound(false);
            }
            else if (size == 1) BurnUp();
            fed.fireHealth = size;
            Show();
        }
    }

    /// <summary>After the fire beside it, which begins without a flame.</summary>
    protected override int Rank => 5;

    protected override void Started()
    {
        if (fire is not { } fed) return;
        (size1, size2) = (Chance.Float(1.34f, 1.46f), Chance.Float(0.34f, 0.46f));
        part = Object.AllBelow<ParticleEffect>(inactiveToo: true);
        fed.OnFireEnd += HandleEnd;
        AtEnd(() => fed.OnFireEnd -= HandleEnd);
        if (Burns) BurnUp();
        Show();
    }

    /// <summary>An extinguisher works on the fire beside it.</summary>
    protected override void Frame()
    {
        if (fireSize != shown) Show();
    }

    void BurnUp()
    {
        foreach (var effect in part) effect.Play(withChildren: false);
        SetSound(true);
    }

    void Show()
    {
        shown = fireSize;
        var size = Burns ? shown : 0;
        if (part.Count > 0) part[0].StartSize = new(size1 * size);
        if (part.Count > 1) part[1].StartSize = new(size2 * size);
        if (Flames is { } flames) flames.LocalScale = new(size);
    }

    Transform? Flames => Transform.Children.Count > 0 ? Transform.Children[0] : null;

    /// <summary>It burns at its full size, or it is out and nothing is left of it.</summary>
    public void Set(bool burning)
    {
        if (Flames is { } flames) flames.LocalPosition = burning ? Vector3.Zero : away;
        fireSize = burning ? 1 : 0;
        if (burning) EnableCollider();
        else DisableCollider();
        SetSound(burning);
    }

    public void SetSound(bool play) => aud.Set(play);

    public void EnableCollider() => SetCollider(true);

    public void DisableCollider() => SetCollider(false);

    void HandleEnd(object sender)
    {
        SetSound(false);
        Show();
    }
}

namespace Wrenfold.Custom.Bakery;

/// <summary>A piñata that loses a sweet at each tap and each blow of a bat. When its own show says so it bursts, and hangs there again a while later.</summary>
public sealed class WFCBakeryPinata : WFBehaviour
{
    const float Return = 15, CandyHeight = 1.805f, CandyReach = 0.6f;
    const float BatAngle = 60, BlowTime = 0.15f, BackTime = 0.6f;

    /// <summary>More would bury the room.</summary>
    const int MostCandies = 12;

    public SceneObject? pinata, pinataHolderTop, candyInstance;
    public WFClickableObject? clickable;

    /// <summary>Where a bat hits it, which does the same as a tap.</summary>
    public WFSocket? batRegion;

    /// <summary>One more than come out when it bursts.</summary>
    public int spawnCounter = 5;

    BoxCollider? _boxCollider;
    WFEInstantiateParticleSystem? _ps;
    Strike? blow;

    protected override void Started()
    {
        _boxCollider = Object.First<BoxCollider>();
        _ps = Object.FirstBelow<WFEInstantiateParticleSystem>();
        // The show does not go on overnight.
        SetPinataBack();
        foreach (var candy in Candies()) LetGoForGood(candy);
        if (batRegion.Live() is { } region)
        {
            blow = new(this);
            Sockets.HearOver(this, region, enter: SwingBat, drag: SwingBat);
        }
        Touches.Hear(this, clickable, down: Clickable_OnPointerDown);
    }

    void SwingBat(object sender, WFDraggableObject bat, Vector2 position)
    {
        if (blow!.IsRunning || !IsHanging || bat.Sprites is not { } look) return;
        var angle = position.X > WorldPositionX ? BatAngle : -BatAngle;
        blow.Start(bat, look.Transform, null, new Stroke(angle, BlowTime) { Then = () => Hit(position) }, new Stroke(0, BackTime));
    }

    void Hit(Vector2 position)
    {
        if (!IsHanging || clickable.Live() is not { } star) return;
        star.SimulatePointerDown(position);
        star.SimulatePointerUp(position);
    }

    void Clickable_OnPointerDown(object sender, Vector2 position) => GenerateNewItem();

    public void GenerateNewItem()
    {
        if (candyInstance.Live() is not { } kind) return;
        var around = Candies();
        if (around.Count >= MostCandies) OldestBack.Spare(around)?.DestroyMe();
        var copy = kind.Copy(Object);
        copy.Transform.LocalPosition = new(Chance.Float(-CandyReach, CandyReach), CandyHeight, 0);
        if (copy.First<WFDraggableObject>() is not { } candy) return;
        LetGoForGood(candy);
        candy.BeginDrop();
    }

    /// <summary>The sweets that came out of it, wherever they are in this place.</summary>
    List<WFDraggableObject> Candies() =>
        candyInstance.Live()?.First<WFIdentifier>() is { } kind && WFPoolManager.Instance is { } pool ? [.. pool.InPlay([kind.ID]).Where(static candy => !candy.Object.IsLeaving)] : [];

    /// <summary>One that is eaten has no place of its own to come back to.</summary>
    static void LetGoForGood(WFDraggableObject candy) => candy.OnDestroyEvent += static sender => ((WFBehaviour)sender).Object.Remove();

    public void spawnCandies()
    {
        for (var i = 1; i < spawnCounter; i++) GenerateNewItem();
        _ps.Live()?.Play();
        SetHanging(false);
        CallLater(nameof(SetPinataBack), Return);
    }

    bool IsHanging => pinata.Live() is { Active: true };

    void SetPinataBack() => SetHanging(true);

    void SetHanging(bool hangs)
    {
        if (pinata.Live() is { } hanging) hanging.Active = hangs;
        if (pinataHolderTop.Live() is { } holder) holder.Active = hangs;
        if (_boxCollider.Live() is { } touched) touched.Enabled = hangs;
    }
}

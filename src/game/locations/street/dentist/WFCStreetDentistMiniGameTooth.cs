/*
 * Rolls a tooth's state at the start of a game, adds the points of what is wrong to the manager's
 * badTeeth, and reports the same points through FixedATooth once it is put right. Spawn needs
 * Created to have stored the size and the collider first. Contact with brush or pliers starts a
 * run in work, and the end of contact stops it; hole and spots fade by themselves and call
 * ShowFeeling.
 */
namespace Wrenfold.Custom.Street;

/// <summary>Each game begins with other teeth: well ones, yellow ones for the brush and dead ones for the pliers, some with a hole or with spots.</summary>
public sealed class WFCStreetDentistMiniGameTooth : WFBehaviour
{
    const int Well = 0, Yellow = 1, Dead = 2;
    const float BrushTime = 1, PullDistance = 0.25f, RegrowTime = 30, GrowTime = 0.5f;

    public int type;
    public Sprite[] typeSprites = [];

    /// <summary>Happy, sad and asleep.</summary>
    public SpriteDisplay? face;
    public Sprite[] faces = [];
    public SceneObject? cavities, hole;

    /// <summary>
    /// Two runs, because work stops when a tool leaves, while a pulled tooth must keep growing
    /// back.
    /// </summary>
    readonly OneRun work, growing;
    WFCStreetDentistMiniGameManager? miniGame;
    Collider? reach;
    Vector2 size;
    float brushed;

    public WFCStreetDentistMiniGameTooth() => (work, growing) = (new(this), new(this));

    protected override void Created() => (size, reach) = (Scale, Object.First<Collider>());

    public void Spawn(WFCStreetDentistMiniGameManager manager)
    {
        miniGame = manager;
        work.Stop();
        growing.Stop();
        Glide.Stop(this);
        brushed = 0;
        (Scale, reach!.Enabled) = (size, true);
        var luck = Chance.Float(0, 1);
        // On average half the teeth are well, three in ten yellow and two in ten dead: 0.6 gives
        // yellow, 0.9 dead.
        var next = luck < 0.5f ? Well : luck < 0.8f ? Yellow : Dead;
        if (next == Yellow) manager.badTeeth += WFCStreetDentistMiniGameManager.yellowToothPoint;
        if (next == Dead) manager.badTeeth += WFCStreetDentistMiniGameManager.deadToothPoint;
        Begin(hole!, next != Dead && Chance.Float(0, 1) < 0.2f);
        Begin(cavities!, next != Dead && Chance.Float(0, 1) < 0.35f);
        // Comes after both calls of Begin, since the face depends on the marks they show or hide.
        ChangeType(next);
    }

    public void ChangeType(int newType)
    {
        type = newType;
        Object.First<SpriteDisplay>()!.Sprite = typeSprites[newType];
        ShowFeeling();
    }

    public void ShowFeeling() => face!.Sprite = faces[type == Dead ? 2 : Object.FirstBelow<DentistMark>() != null ? 1 : 0];

    /// <summary>All that is wrong of one kind.</summary>
    void Begin(SceneObject marks, bool isThere)
    {
        marks.Active = isThere;
        if (!isThere) return;
        // Marks that faded in an earlier game have switched themselves off, so the search must
        // include inactive ones.
        foreach (var mark in marks.AllBelow<DentistMark>(inactiveToo: true))
        {
            mark.Initialize(miniGame!, this);
            miniGame!.badTeeth += mark.Points;
        }
    }

    protected override void TriggerBegan(Collider other)
    {
        if (miniGame.Live() == null) return;
        if (other == miniGame!.toothbrushTrigger)
        {
            miniGame.PlayBrushSound();
            if (type == Yellow) work.Start(Brush(other));
        }
        else if (other == miniGame.pliersTrigger && type == Dead && !miniGame.pliers!.hasTooth) work.Start(Pull(other));
    }

    protected override void TriggerEnded(Collider other)
    {
        if (miniGame.Live() == null) return;
        if (other == miniGame!.toothbrushTrigger) miniGame.StopBrushSound();
        else if (other == miniGame.pliersTrigger) miniGame.pliers!.Close(0);
        else return;
        work.Stop();
    }

    /// <summary>Only strokes count, also short ones.</summary>
    Steps Brush(Collider brush)
    {
        // The time is kept in a field, so a stroke cut short after 0.4 seconds leaves 0.6 for the
        // next; Spawn sets it back to 0.
        while (brushed < BrushTime)
        {
            var last = brush.Transform.Position;
            yield return Wait.Frame;
            if (brush.Transform.Position != last) brushed += Clock.FrameTime;
        }
        ChangeType(Well);
        Tweens.PunchScale(Object, new() { InPlane = new(0.15f), Time = 0.6f, Owner = this });
        miniGame!.FixedATooth(WFCStreetDentistMiniGameManager.yellowToothPoint);
    }

    Steps Pull(Collider jaws)
    {
        var pliers = miniGame!.pliers!;
        for (var distance = Distance(jaws); distance >= PullDistance; distance = Distance(jaws))
        {
            // The jaws close as they come nearer: 6 degrees at distance 1, 24 at 0.25. The loop's
            // limit keeps the divisor above zero.
            pliers.Close(6 / distance);
            yield return Wait.Frame;
            // Another tooth under the same pliers may have been pulled during the wait, and they
            // hold just one.
            if (pliers.hasTooth) yield break;
        }
        pliers.hasTooth = true;
        pliers.Close(0);
        WFSoundManager.Instance?.Play(miniGame.pullOutToothSound, is3D: true, target: jaws.Transform);
        miniGame.tray!.Show();
        reach!.Enabled = false;
        Scale = Vector2.Zero;
        growing.Start(Regrow());
        miniGame.FixedATooth(WFCStreetDentistMiniGameManager.deadToothPoint);
    }

    /// <summary>From the middle of the tooth to the jaws; 0 when they hold it.</summary>
    float Distance(Collider jaws)
    {
        var reach = jaws.Bounds;
        // Clamping gives the nearest point of the box: with x from 2 to 4 and the tooth at 1,
        // within its height, the distance is 1.
        return Vector2.Distance(WorldPosition, Vector2.Clamp(WorldPosition, reach.Min.Flat(), reach.Max.Flat()));
    }

    Steps Regrow()
    {
        yield return RegrowTime;
        ChangeType(Well);
        reach!.Enabled = true;
        Glide.Scale(this, Object, size, GrowTime);
    }
}

namespace Wrenfold.Custom;

/// <summary>
/// Somebody who eats what lies about on the beach. A needle shows how full he is; then he gives a heart. What is no litter he
/// gives back.
/// </summary>
public sealed class WFCBeachRecycleBin : WFBehaviour
{
    const string Garbage = "garbage";
    const float Turn = 1, Swallow = 0.2f, HeartRise = 0.5f, Hungry = 120, Sweep = 240;

    /// <summary>The needle.</summary>
    public RObject indicator = new();

    /// <summary>How much he eats for one heart.</summary>
    public int trashItems = 4;
    public SceneObject? heartTemplate;

    /// <summary>By how much is still missing after a bite.</summary>
    public SoundClip?[] sounds = [];

    /// <summary>He is full, and the heart has not come yet.</summary>
    [Stored] bool owesHeart;

    readonly WorkLock work;
    WFSocket? trashSocket;
    int items;
    float angle;

    public WFCBeachRecycleBin() => work = new(this);

    protected override void Started()
    {
        if (!Fill(out trashSocket)) return;
        items = trashItems;
        Point(Hungry);
        SaveCare.Of(this).Refresh(_ => InstantiateHeart(), delay: 1);
        // Who sits on a stool does not go in with it.
        SocketFilter.Refuse(this, trashSocket, static thing => thing.Object.FirstBelow<Creature>() != null);
        Bin.In(this, trashSocket, IsGarbage, Swallow);
        GiveBack();
        Sockets.Hear(this, trashSocket, HandleOnTrashReceived);
    }

    static bool IsGarbage(WFDraggableObject thing) => thing.Object.First<WFEDataHolder>()?.strings == Garbage;

    void HandleOnTrashReceived(object sender, WFDraggableObject thing)
    {
        var isGood = IsGarbage(thing);
        // Two hands may feed him at once. What is too much for him is only swallowed.
        if (isGood && items == 0) return;
        var next = AngleAt(Math.Max(0, items - 1));
        if (isGood)
        {
            items--;
            owesHeart = items == 0;
            if (items < sounds.Length) WFSoundManager.Instance?.Play(sounds[items], is3D: true, target: Transform);
        }
        work.Until(Run(Eat(next, isGood)), trashSocket);
    }

    Steps Eat(float next, bool isGood)
    {
        MoveIndicator(next, Ease.InOutBack);
        yield return Turn;
        if (!isGood) GiveBack();
        else if (items > 0) yield break;
        else
        {
            items = trashItems;
            InstantiateHeart();
        }
        MoveIndicator(AngleAt(items), default);
    }

    void GiveBack()
    {
        foreach (var thing in trashSocket!.DraggablesList.ToArray())
        {
            if (IsGarbage(thing)) continue;
            trashSocket.Discard(thing);
            thing.RollAside();
        }
    }

    float AngleAt(int missing) => Hungry - Sweep * (trashItems - missing) / trashItems;

    void MoveIndicator(float to, Ease ease) => Glide.Value(this, angle, to, Point, Turn, ease);

    void Point(float to)
    {
        angle = to;
        if (indicator.Target is { } needle) needle.Transform.LocalAngles = new(0, 0, to);
    }

    /// <summary>As long as there are gifts to win with it.</summary>
    void InstantiateHeart()
    {
        if (!owesHeart) return;
        owesHeart = false;
        if (heartTemplate.Live() is not { } template || WFGiftsManager.Instance?.GetRandomGift() == null) return;
        var heart = template.Copy(trashSocket!.WorldPosition3, default, null);
        if (heart.First<SortGroup>() is { } group) group.SortingOrder = trashSocket.SortingOrder + 1;
        Tweens.MoveTo(heart, new() { Y = heart.Transform.Position.Y + HeartRise, Time = 1, Ease = Ease.OutElastic, Then = () => heart.First<WFCHeart>()?.EnableMe() });
    }
}

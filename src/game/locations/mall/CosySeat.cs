namespace Wrenfold.Custom;

/// <summary>Friends move together on it: one sits in the middle, and others find room beside them, on the side where they are put.</summary>
public sealed class CosySeat : WFBehaviour
{
    const float MoveTime = 0.25f;

    /// <summary>From one to the next, and from the first to the last, however many they are.</summary>
    public float step = 0.9f, width = 1.3f;

    /// <summary>How much higher the middle one of three sits, behind the others, and how much lower those do: so all faces are seen.</summary>
    public float rise, sink;

    readonly List<WFDraggableObject> row = [];
    WFSocket? seat;
    Vector2 place;

    protected override void Started()
    {
        seat = Object.First<WFSocket>()!;
        Sockets.Hear(this, seat, before: HandleReceived, leave: HandleRemoved);
        seat.OvverideDraggableLocalPosition = _ => place;
        AtEnd(() => seat.OvverideDraggableLocalPosition = null);
        SaveCare.Of(this).Settle(() => Glide.Finish(this)).Refresh(_ =>
        {
            MoveTogether(null);
            Glide.Finish(this);
        });
    }

    void HandleReceived(object sender, WFDraggableObject newcomer) => MoveTogether(newcomer);

    void HandleRemoved(object sender, WFDraggableObject leaver)
    {
        Glide.Stop(this, leaver.Object);
        MoveTogether(null);
    }

    void MoveTogether(WFDraggableObject? newcomer)
    {
        row.Clear();
        row.AddRange(seat!.DraggablesList);
        row.Sort(static (one, other) => one.WorldPositionX.CompareTo(other.WorldPositionX));
        var room = MathF.Min(step, width / MathF.Max(1, row.Count - 1));
        for (var i = 0; i < row.Count; i++)
        {
            var height = row.Count != 3 ? 0 : i == 1 ? rise : -sink;
            var at = new Vector2((i - (row.Count - 1) / 2f) * room, (row[i].ContainsSocketTag(seat.socketTag)?.offset.Y ?? 0) + height);
            if (row[i] == newcomer) place = at;
            else if (row[i].Object.First<Creature>() is not { IsAway: true }) Glide.LocalPlace(this, row[i].Object, at, MoveTime);
        }
        if (rise == 0 || row.Count != 3) return;
        seat.DraggablesList.Remove(row[1]);
        seat.DraggablesList.Insert(0, row[1]);
        seat.UpdateSorting();
    }
}

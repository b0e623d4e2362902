namespace Wrenfold.Core;

public partial class WFSocket
{
    /// <summary>How fast people spread over a wide seat, as a share of the way a second.</summary>
    const float SpreadSpeed = 2.2f;

    const float LongestGlide = 4;

    /// <summary>What is on its way into any socket.</summary>
    static readonly Dictionary<WFDraggableObject, Arrival> arrivals = [];

    /// <summary>How much higher than others somebody sits, also when all of them spread anew.</summary>
    internal readonly List<Func<WFDraggableObject, float>> Lifts = [];

    Routine? sortCorutine;

    bool IsSpreading => sortCorutine is { HasEnded: false };

    /// <summary>Otherwise those who spread move only to the side.</summary>
    bool SpreadsInHeight => GoToAnchorY && !CalcFromBase;

    /// <param name="Way">It runs on the game manager, since the socket may be hidden meanwhile.</param>
    /// <param name="End">To the end of the way at once.</param>
    sealed record Arrival(WFSocket Place, Routine Way, Action End);

    void Arrive(WFDraggableObject draggable, Vector2 place, WFSocketTag tagData, bool playSound)
    {
        draggable.Object.First<Creature>()?.ComeTo(this);
        var way = WFGameManager.Instance!.Run(YSocketEnterAnimation(draggable, place, tagData.rotate, playSound, tagData));
        if (!way.HasEnded) arrivals[draggable] = new(this, way, End);

        void End()
        {
            StopArrival(draggable);
            if (draggable.IsRemoved || IsRemoved) return;
            if (animateScale) draggable.Scale = Vector2.Zero;
            SitDown(draggable, place, tagData, playSound);
        }
    }

    static void StopArrival(WFDraggableObject draggable)
    {
        if (arrivals.Remove(draggable, out var arrival)) arrival.Way.Stop();
    }

    /// <summary>Whoever goes out of view on the way would come back to where they were then.</summary>
    internal static void EndArrival(WFDraggableObject draggable)
    {
        if (arrivals.TryGetValue(draggable, out var arrival)) arrival.End();
    }

    /// <summary>
    /// Before a save: whoever waits for what comes would never hear of a thing that lies there in the morning. On a belt one place
    /// hands it on to the next, round and round: each takes it in once.
    /// </summary>
    internal static void EndArrivals()
    {
        HashSet<(WFDraggableObject, WFSocket)> ended = [];
        while (arrivals.FirstOrDefault(one => ended.Add((one.Key, one.Value.Place))).Value is { } next) WFSharing.Guard(next.End, next.Place);
    }

    /// <summary>No finger finds it on its way.</summary>
    Steps YSocketEnterAnimation(WFDraggableObject draggable, Vector2 offset, float rotation, bool playSound, WFSocketTag tagData)
    {
        var lift = new Vector2(0, OwnLiftOf(draggable));
        var hold = new Hold();
        if (draggable.Physics.DraggableCollider is { } touched) hold.Take(touched);
        try
        {
            yield return Wait.Inner(YGoToPlace(draggable, offset + lift, rotation));
        }
        finally
        {
            hold.Release();
            arrivals.Remove(draggable);
        }
        if (draggable.IsRemoved) yield break;
        // Whoever hears of it lifts it from where everybody sits.
        if (!IsSpreading || !SpreadsInHeight) draggable.LocalPosition -= lift;
        UpdateSorting();
        if (playSound) PlayReceiveSound(draggable, tagData);
        draggable.ReceivedBySocket(this, tagData, playSound);
        OnReceivedObject?.Invoke(this, draggable);
    }

    Steps YGoToPlace(WFDraggableObject draggable, Vector2 offset, float rotation)
    {
        if (UpAnimation)
        {
            var low = draggable.LocalPosition;
            var high = new Vector2(offset.X, low.Y + UpDistance);
            for (var counter = 0f; counter < 1 && !IsSpreading;)
            {
                if (draggable.IsRemoved) yield break;
                counter += Clock.FrameTime * AnimSpeed;
                draggable.LocalPosition = Vector2.Lerp(low, high, MathF.Min(1, counter));
                yield return Wait.Frame;
            }
            UpdateSorting();
        }
        if (draggable.IsRemoved) yield break;

        var from = draggable.LocalPosition;
        var turn = draggable.LocalRotation;
        // While others spread over the seat, they take the newcomer along.
        for (var counter = 0f; counter < 1 && !IsSpreading;)
        {
            if (draggable.IsRemoved) yield break;
            counter += Clock.FrameTime * AnimSpeed;
            var share = MathF.Min(1, counter);
            draggable.LocalPosition = Vector2.Lerp(from, offset, share);
            draggable.LocalRotation = draggable.draggableRotation == rotation ? rotation : Maths.BlendAngle(turn, rotation, share);
            if (animateScale) draggable.Scale = Vector2.One * (1 - share);
            yield return Wait.Frame;
        }
        // It would hang where it was let go.
        if (!SpreadsInHeight) draggable.LocalPositionY = offset.Y;
    }

    /// <summary>In the tray nobody is moved or sorted by a seat.</summary>
    static bool IsAway(WFDraggableObject held) => held.Object.First<Creature>() is { IsAway: true };

    /// <summary>What came later lies in front.</summary>
    internal void UpdateSorting()
    {
        RemoveNulls();
        if (!SortingGroup.Enabled) return;
        for (var i = 0; i < Count; i++)
        {
            var held = socketDraggablesList[i];
            if (IsAway(held)) continue;
            if (sensitiveTargets.Count == 0) held.SortingOrder = i + 1;
            else held.LocalPositionZ = 0;
            held.SortingLayerID = SortingLayerID;
        }
    }

    /// <summary>Spreads who sits or what stands here over the places of a seat for several.</summary>
    public void SortCharacters()
    {
        if (maxAcceptedItems >= 0 || objectsSplits == 1 || !Object.IsShown) return;
        sortCorutine?.Stop();
        sortCorutine = Run(YSortItems());
    }

    public Steps YSortItems()
    {
        if (Count == 0)
        {
            sortCorutine = null;
            yield break;
        }
        WFDraggableObject[] sitting = [.. socketDraggablesList];
        for (var progress = 0f; progress < 1;)
        {
            // The seat may be in a lift or a car on its way.
            var places = Places();
            progress += Clock.FrameTime * SpreadSpeed;
            var share = MathF.Min(1, progress);
            foreach (var one in sitting)
            {
                if (one.Live() == null || IsAway(one) || !socketDraggablesList.Contains(one)) continue;
                one.WorldPositionX = Maths.Blend(one.WorldPositionX, PlaceOf(one, sitting, places), share);
                if (SpreadsInHeight) one.WorldPositionY = Maths.Blend(one.WorldPositionY, WorldPositionY + LiftOf(one), share);
            }
            yield return Wait.Frame;
        }
        sortCorutine = null;
    }

    float LiftOf(WFDraggableObject one) => OwnLiftOf(one) * Transform.WorldScale.Y;

    float OwnLiftOf(WFDraggableObject one)
    {
        var lift = 0f;
        foreach (var find in Lifts) lift += find(one);
        return lift;
    }

    List<float> Places()
    {
        var bounds = Collider!.Bounds;
        var width = bounds.Size.X / objectsSplits;
        var places = new List<float>(objectsSplits);
        for (var i = 0; i < objectsSplits; i++) places.Add(bounds.Left + width * (i + 0.5f));
        return places;
    }

    /// <summary>The nearest place to which nobody else sits nearer.</summary>
    float PlaceOf(WFDraggableObject one, WFDraggableObject[] sitting, List<float> places)
    {
        var free = new List<float>(places);
        while (true)
        {
            var at = GetClosest(free, one.WorldPositionX);
            var place = free[at];
            var distance = MathF.Abs(one.WorldPositionX - place);
            var isTaken = Array.Exists(sitting, other => other != one && other.Live() != null && MathF.Abs(SeatOf(other) - place) < distance);
            if (!isTaken || free.Count == 1) return place;
            free.RemoveAt(at);
        }
    }

    static int GetClosest(List<float> positions, float pos)
    {
        var closest = -1;
        for (var i = 0; i < positions.Count; i++)
            if (closest < 0 || MathF.Abs(positions[i] - pos) < MathF.Abs(positions[closest] - pos)) closest = i;
        return closest;
    }

    protected void PlayReceiveSound(WFDraggableObject draggable, WFSocketTag draggableTagData)
    {
        if (WFSoundManager.Instance is not { } sounds) return;
        var (clip, volume, pitch) = (recieveClip.Live(), recieveVolume, 1f);
        if (clip == null && draggableTagData.enterClip.Live() is { } own) (clip, volume) = (own, draggable.dropSoundVolume);
        if (clip == null) (clip, pitch) = (sounds.GetDropData(draggable.dropSound)?.clip.Live(), draggable.dropPitch);
        if (clip == null) return;

        if (sounds.Get(clip, volume, is3D: true, target: Transform) is not { } controller) return;
        AudioController = controller;
        controller.Pitch = pitch;
        controller.WorldPositionZ = sounds.Listener?.Transform.Position.Z ?? 0;
        controller.Transform.SiblingIndex = int.MaxValue;
        controller.Play();
    }
}

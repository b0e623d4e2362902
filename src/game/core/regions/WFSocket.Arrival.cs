namespace Wrenfold.Core;

public partial class WFSocket
{
    /// <summary>How fast people spread over a wide seat, as a share of the way a second.</summary>
    const float SpreadSpeed = 2.2f;

    const float LongestGlide = 4;

    /// <summary>What is on its way into any socket; they run on the game manager, since a socket may be hidden meanwhile.</summary>
    static readonly Dictionary<WFDraggableObject, Routine?> socketEnterAnimations = [];

    /// <summary>How much higher than others somebody sits, also when all of them spread anew.</summary>
    internal readonly List<Func<WFDraggableObject, float>> Lifts = [];

    Routine? sortCorutine;

    bool IsSpreading => sortCorutine is { HasEnded: false };

    /// <summary>Otherwise those who spread move only to the side.</summary>
    bool SpreadsInHeight => GoToAnchorY && !CalcFromBase;

    void Arrive(WFDraggableObject draggable, Vector2 place, WFSocketTag tagData, bool playSound)
    {
        // Things that are gone would stay in memory with their whole room.
        foreach (var (thing, arrival) in socketEnterAnimations)
            if (arrival is not { HasEnded: false }) socketEnterAnimations.Remove(thing);
        draggable.Object.First<Creature>()?.ComeTo(this);
        socketEnterAnimations[draggable] = WFGameManager.Instance!.Run(YSocketEnterAnimation(draggable, place, tagData.rotate, playSound, tagData));
    }

    static void StopArrival(WFDraggableObject draggable)
    {
        if (socketEnterAnimations.Remove(draggable, out var arrival)) arrival?.Stop();
    }

    /// <summary>No finger finds it on its way. A save that is made meanwhile knows nothing of that.</summary>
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

namespace Wrenfold.Core;

/// <summary>
/// Joins what a thing refers to as soon as all of it is there: mostly at once, else when the rooms have been loaded. If a
/// later load replaces one of them, it leaves the old ones and joins anew.
/// <code>RefWait.When(this, Join, rSocket, rButton);</code>
/// </summary>
public sealed class RefWait
{
    /// <summary>Real seconds after which the log tells that something is missing.</summary>
    const float Patience = 10;

    readonly Behaviour owner;
    readonly Action join;
    readonly IReference[] wanted;
    readonly EngineObject?[] joined;
    Action? leave;
    Routine? waiting;

    RefWait(Behaviour owner, Action join, IReference[] wanted)
    {
        (this.owner, this.join, this.wanted, joined) = (owner, join, wanted, new EngineObject?[wanted.Length]);
        owner.AtEnd(() => waiting?.Stop());
    }

    /// <param name="join">Events are joined with <see cref="Component.AtEnd"/> beside them.</param>
    public static void When(Behaviour owner, Action join, params IReference[] wanted) => SaveCare.Of(owner).Refresh(new RefWait(owner, join, wanted).Look);

    void Look(bool isNew)
    {
        if (!TryJoin() && waiting is not { HasEnded: false }) waiting = WFGameManager.Instance?.Run(Wait());
    }

    Steps Wait()
    {
        for (var (since, isKnown) = (Clock.RealNow, false); !TryJoin(); isKnown |= Clock.RealNow - since > Patience)
        {
            yield return Engine.Wait.Frame;
            if (!isKnown && Clock.RealNow - since > Patience) Log.Warning($"{owner.Object.Path} waits for something that is not there.", owner);
        }
    }

    bool TryJoin()
    {
        var isNew = leave == null;
        for (var i = 0; i < wanted.Length; i++)
        {
            if (wanted[i].Found.Live() is not { } found) return false;
            isNew |= !ReferenceEquals(found, joined[i]);
        }
        if (!isNew) return true;
        leave?.Invoke();
        for (var i = 0; i < wanted.Length; i++) joined[i] = wanted[i].Found;
        leave = owner.Joining(join);
        return true;
    }
}

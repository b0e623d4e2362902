namespace Wrenfold.Extensions;

/// <summary>Cloth in which a doll is hidden until it is sewn. There is always more of it, and a doll too many makes room.</summary>
public sealed class WFESewingDoll : WFBehaviour
{
    const int Most = 3;

    /// <summary>Hangs below the cloth, as the pattern of those that are sewn.</summary>
    public WFDraggableObject? doll;

    /// <summary>How it lies in the machine.</summary>
    public WFSocketTag temp = new();

    protected override void SwitchedOn()
    {
        if (doll.Live() is { } hidden) hidden.Active = false;
    }

    /// <summary>The doll takes the place of the cloth.</summary>
    public void SpawnDoll()
    {
        if (doll.Live() is not { } pattern) return;
        var earlier = WFPoolManager.Instance?.InPlay([(int)pattern]).ToList() ?? [];
        if (earlier.Count >= Most) OldestBack.Spare(earlier)?.Object.Remove();
        var sewn = pattern.Object.Copy(Object.Parent).First<WFDraggableObject>()!;
        // Cloth of another place goes home before the day ends, and its pattern must not be looked for here.
        WFShareItem.TellCopiesApart([.. pattern.Object.All<WFShareItem>(), .. sewn.Object.All<WFShareItem>()]);
        sewn.Name = pattern.Name;
        sewn.Active = true;
        // The machine places it by its size, which it would only take when it starts.
        sewn.Physics.FitAll();
        if (Object.FirstAbove<WFSocket>() is not { } socket) return;
        socket.ForceRemove(Object.First<WFDraggableObject>());
        socket.Receive(sewn, temp);
    }
}

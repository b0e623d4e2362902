namespace Wrenfold.Extensions;

/// <summary>A box or bottle that is poured into the tray of a washing machine.</summary>
public sealed class WFEWashingPowder : WFBehaviour
{
#pragma warning disable CS8981 // saves know it by this name
    public enum item { powder, softener }
#pragma warning restore CS8981

    /// <summary>How far it tilts.</summary>
    public float rotateZ = 45;
    public SpriteDisplay? cap;

    /// <summary>Without its cap while it pours.</summary>
    public bool disableCap;

    /// <summary>The tray, where above it this hangs, and the sound of pouring.</summary>
    public WFSocketTag overSocket = new();
    public WFEInstantiateParticleSystem? ps;
    public float duration = 5;

    /// <summary>How much the tray gains in a frame.</summary>
    public float fillSpeed = 0.01f;
    public item type;

    bool ignore, alreadyCalled, isOver, doIt;
    OwnedSound? ac;
    WFDraggableObject? draggable;

    protected override void Started()
    {
        ac = new(this, overSocket.enterClip, loop: true);
        if (!Fill(out draggable)) return;
        Touches.Hear(this, draggable, down: HandlePointerDown, up: HandlePointerUp, drag: HandlePointerDrag);
        Things.Hear(this, draggable, hold: HandleOverSocketHold, exit: HandleOverSocketExit);
    }

    void HandlePointerDown(object sender, Vector2 position) => ignore = false;

    void HandlePointerDrag(object sender, Vector2 position) => doIt = true;

    void HandleOverSocketHold(object sender, WFSocket socket)
    {
        if (ignore) return;
        isOver = socket.HasTag(overSocket.socketTag);
        if (!isOver) return;
        WorldPosition = socket.WorldPosition + overSocket.offset;
        if (alreadyCalled || !doIt || socket.Object.Parent?.Parent?.FirstBelow<WFEWashingMachineGrandparents>() == null) return;
        Log.Info("WashingMachine Okay", this);
        doIt = false;
        alreadyCalled = true;
        LocalRotation = rotateZ;
        ps.Live()?.Play();
        ShowCap(!disableCap);
        ac?.Set(true);
    }

    void HandleOverSocketExit(object sender, WFSocket socket) => StandUp();

    void HandlePointerUp(object sender, Vector2 position) => StandUp();

    void StandUp()
    {
        alreadyCalled = isOver = false;
        if (ps.Live()?.particleSys.Live() is { } stream)
        {
            stream.Clear();
            stream.Stop();
        }
        Stop(nameof(StopFilling));
        ac?.Stop();
        LocalRotation = 0;
        ShowCap(true);
    }

    void ShowCap(bool shows)
    {
        if (cap.Live() is { } lid) lid.Enabled = shows;
    }

    /// <summary>Lets go of it by itself after a while.</summary>
    public Steps StopFilling()
    {
        yield return duration;
        ignore = true;
        draggable.Live()?.PointerUp(WorldPosition);
    }
}

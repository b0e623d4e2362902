namespace Wrenfold.Extensions;

/// <summary>While a finger holds it, it points at a socket of one kind that is near.</summary>
public sealed class WFELookTo : WFInteractive
{
    const float RampSpeed = 4, ReturnSpeed = 10;

    public float animateSpeed = 4;

    /// <summary>Heard as long as it points.</summary>
    public SoundClip? sound;

    /// <summary>Seen as long as it points.</summary>
    public WFEInstantiateParticleSystem? partInst;

    /// <summary>How its pictures lie after a release.</summary>
    public float pointerUpRotation;

    /// <summary>The lowest and the highest angle at which it points.</summary>
    public Vector2 clampRotation = new(-90, 90);
    public WFTagsDefinitions.SensitiveType socketTag = new();

    /// <summary>Around which place it looks; its own, if there is none.</summary>
    public Transform? circleCastTarget;

    /// <summary>How far away the socket is at least, and how far it looks.</summary>
    public Vector2 radius;

    /// <summary>It points at sockets that hold something, too.</summary>
    public bool ignoreSocketChilds;

    readonly Predicate<ISensitive> isOther;
    readonly OneRun turning;
    OwnedSound? soundAc;
    WFSocket? currentSocket;
    float startLerp, defaultRotation;

    public WFELookTo() => (isOther, turning) = (region => region is not WFSocket socket || !socket.HasTag(socketTag), new(this));

    WFSprites Pictures => GetObject<WFDraggableObject>()!.Sprites!;

    ParticleEffect? Effect => partInst.Live()?.particleSys.Live();

    protected override void Started()
    {
        soundAc = new(this, sound, loop: true, positional: false);
        SaveCare.Of(this).Settle(turning.Stop);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (GetObject<WFDraggableObject>() is not { } thing) return;
        var (known, found) = (currentSocket.Live(), FindSocket(thing, position));
        if (known != null && known == found) StayOnTargetArea(known);
        if (known == found) return;
        if (known != null) ExitFromTargetArea(known);
        if (found != null) EnterInTargetArea(found);
        currentSocket = found;
    }

    WFSocket? FindSocket(WFDraggableObject thing, Vector2 position)
    {
        var from = circleCastTarget.Live() is { } eye ? eye.Position.Flat() : WorldPosition;
        var regions = thing.Physics.GetSensitivesUnderMe(from, true, radius.Y);
        regions.RemoveAll(isOther);
        if (ISensitive.GetSensitive(thing, from, regions) is not WFSocket socket || Vector2.Distance(from, socket.WorldPosition) < radius.X) return null;
        return thing.Physics.IsOverIInput(position) is IRequireOrderAndLayerUpdate before && Hides(before, socket) ? null : socket;
    }

    /// <summary>What hangs on the socket, beside it, or in another one does not hide it.</summary>
    static bool Hides(IRequireOrderAndLayerUpdate input, WFSocket socket)
    {
        if (input.Object.First<Collider>() is not { } seen || !seen.Contains(socket.WorldPosition)) return false;
        if (!WFUtilities.IsAInFront(input.SortingGroup, socket.SortingGroup) || WFUtilities.IsChildOf(input.Object, socket.Object)) return false;
        if (input is WFDraggableObject held && held.HaveASocketParent()) return false;
        return socket.Object.Parent is not { } around || !WFUtilities.IsChildOf(input.Object, around);
    }

    void EnterInTargetArea(WFSocket socket)
    {
        if (!socket.HasTag(socketTag) || socket.Count > 0) return;
        // On its way back from another one it does not lie as it did before.
        if (!turning.IsRunning) defaultRotation = Pictures.LocalRotation;
        turning.Stop();
        startLerp = 0;
    }

    void StayOnTargetArea(WFSocket socket)
    {
        if (!socket.HasTag(socketTag) || socket.Count > 0 && !ignoreSocketChilds && Object.First<WFEDataHolder>() is not { bools: true }) return;
        soundAc!.Set(true);
        startLerp = MathF.Min(1, startLerp + RampSpeed * Clock.FrameTime);
        var pictures = Pictures;
        var angle = Maths.AngleOf(socket.WorldPosition - pictures.WorldPosition);
        var height = Math.Clamp(SineOf(angle), SineOf(clampRotation.X), SineOf(clampRotation.Y));
        var turn = MathF.Asin(height) * Maths.ToDegrees;
        var isBehind = MathF.Abs(angle) > 90;
        Mirror(isBehind);
        if (Effect is { IsPlaying: false } effect) effect.Play();
        pictures.WorldRotation = Maths.BlendAngle(pictures.WorldRotation, isBehind ? 360 - turn : turn, startLerp * animateSpeed * Clock.FrameTime);
    }

    static float SineOf(float angle) => MathF.Sin(angle * Maths.ToRadians);

    void Mirror(bool on)
    {
        var pictures = Pictures;
        var width = MathF.Abs(pictures.Scale.X);
        pictures.Scale = pictures.Scale with { X = on ? -width : width };
    }

    void ExitFromTargetArea(WFSocket socket)
    {
        soundAc!.Stop();
        if (!socket.HasTag(socketTag)) return;
        Mirror(false);
        Effect?.Stop();
        if (Object.IsShown) turning.Start(YResetRotation());
    }

    /// <summary>A socket that has taken it in says how it lies there.</summary>
    Steps YResetRotation()
    {
        var pictures = Pictures;
        var from = pictures.LocalRotation;
        for (var counter = 0f; counter < 1 && !GetObject<WFDraggableObject>()!.HaveASocketParent();)
        {
            counter = MathF.Min(1, counter + ReturnSpeed * Clock.FrameTime);
            pictures.LocalRotation = Maths.BlendAngle(from, defaultRotation, counter);
            yield return Wait.Frame;
        }
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        soundAc!.Stop();
        Effect?.Stop();
        Pictures.LocalRotation = pointerUpRotation;
        if (currentSocket.Live() is { } socket) ExitFromTargetArea(socket);
        currentSocket = null;
    }
}

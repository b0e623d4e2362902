/*
 * Each hold event keeps the loop sound on, shakes the moving part and looks for a socket under the
 * tool. If the sheep tag has been met, the sheep's spawner gives one tuft, which is put down in
 * front of it. alreadyCalled spaces the tufts out, and Reset, called by name after Pause, clears
 * it. Letting go ends sound and shake but leaves that timer running.
 */
namespace Wrenfold.Extensions;

/// <summary>Buzzes in the hand and, held over a sheep, takes off one tuft of wool after the other.</summary>
public sealed class WFEWoolClipper : WFInteractive
{
    const float Shake = 0.024f, Pause = 2, Scatter = 0.5f, BeforeHooves = 0.2f;
    static readonly int water = Layers.Mask("Water");

    public SoundClip? loopSound;
    public WFSocketTag sheepSocket = new();

    /// <summary>It buzzes.</summary>
    [Unsaved] public bool wasStarted;

    OwnedSound? ac;
    Transform? top;
    bool isOn, alreadyCalled;

    protected override void Started()
    {
        top = Transform.Children[0].Children[0];
        ac = new(this, loopSound, loop: true);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        wasStarted = true;
        ac?.Set(true);
        // Every hold event flips the offset between 0 and 0.024, and that is the shake.
        MoveTop(top!.LocalPosition.X == 0 ? Shake : 0);
        if (Probe.Point(WorldPosition, water).IsHit) return;
        if (UnderTool.Find(Object, WorldPosition, static touched => touched.First<WFSocket>(), PhysicsLayer.RegionMask) is not { } socket)
        {
            isOn = false;
            return;
        }
        // Once a tagged socket was met this stays true until a hold finds no socket.
        isOn |= socket.HasTag(sheepSocket.socketTag);
        if (!isOn || alreadyCalled) return;
        // Set before the wool is looked for, so a sheep with none left costs the same pause.
        alreadyCalled = true;
        CallLater(nameof(Reset), Pause);
        if (socket.DraggableParent is not { } sheep || sheep.Object.FirstBelow<WFClickSpawner>() is not { AvailItemsCount: > 0 } wool || !wool.GenerateItem(wool.WorldPosition)) return;
        var tuft = wool.SpawnedDraggable!;
        // Behind the sheep, nobody would find it.
        tuft.WorldPosition = new(wool.WorldPositionX + Chance.Float(-Scatter, Scatter), sheep.WorldPositionY - BeforeHooves);
        tuft.BeginDrop();
    }

    public void Reset() => alreadyCalled = false;

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        wasStarted = false;
        ac?.Stop();
        MoveTop(0);
    }

    void MoveTop(float x) => top!.LocalPosition = top.LocalPosition with { X = x };
}

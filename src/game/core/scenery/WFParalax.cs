/*
 * Smooths the sideways tilt of the device and lets each layer glide towards a shift that grows
 * with its index, as long as the start room is shown.
 */
namespace Wrenfold.Core;

/// <summary>Shifts the layers of the start room a little when the device is tilted.</summary>
public sealed class WFParalax : Behaviour
{
    const float FullTilt = 0.4f, ShiftOfLayer = 0.2f;

    public SceneObject[] layers = [];
    [Unsaved] public float acceleration;
    [Unsaved] public bool update = true;

    protected override void Created()
    {
        RoomChange.Hear(this, RoomChanged);
        if (!WFGameManager.IsLowEndDevice()) return;
        // Keeps Frame idle should it still run before the removal takes effect.
        update = false;
        Remove();
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations info) => update = WFGeneralGameManager.Instance!.IsStartRoom(info);

    protected override void Frame()
    {
        if (!update) return;
        // Clamping before dividing keeps the target between -1 and 1.
        acceleration = Maths.Blend(acceleration, Math.Clamp(Input.Tilt.X, -FullTilt, FullTilt) / FullTilt, 6 * Clock.FrameTime);
        for (var i = 0; i < layers.Length; i++)
        {
            if (layers[i].Live() is not { } layer) continue;
            var place = layer.Transform.LocalPosition;
            // At full tilt layer 3 heads for 0.6, while layer 0 is drawn to 0.
            layer.Transform.LocalPosition = place with { X = Maths.Blend(place.X, i * ShiftOfLayer * acceleration, 14 * Clock.FrameTime) };
        }
    }
}

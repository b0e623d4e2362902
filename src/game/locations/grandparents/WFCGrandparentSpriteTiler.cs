/*
 * Sets the size at the start and again after each room change.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Keeps a tiled picture at its size.</summary>
public sealed class WFCGrandparentSpriteTiler : Behaviour
{
    public float newHeight, newWidth;
    [Unsaved] public SpriteDisplay? srenderer;

    protected override void Started()
    {
        srenderer = Object.First<SpriteDisplay>();
        ResetRenderer();
        RoomChange.Hear(this, Instance_onRoomChanged);
    }

    void Instance_onRoomChanged(WFGeneralGameManager.RoomInformations info) => ResetRenderer();

    void ResetRenderer()
    {
        // A zero in either field leaves the size alone, as does any draw mode but Tiled.
        if (srenderer.Live() is { DrawMode: DrawMode.Tiled } picture && newWidth != 0 && newHeight != 0) picture.Size = new(newWidth, newHeight);
    }
}

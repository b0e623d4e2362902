namespace Wrenfold.Custom.Airport;

/// <summary>Carries the colour and the stickers of a plane from one day to the next. The stickers are all the children of its picture.</summary>
public sealed class WFCAirportForwardPlanePimps : WFBehaviour
{
    public RObject rPaintablePlane = new();
    public Color planeColor = Color.White;
    public bool[] stickers = new bool[5];

    protected override void Started() => SaveCare.Of(this).Settle(SaveData).Refresh(_ => OnLoad());

    void SaveData()
    {
        if (rPaintablePlane.Target is not { } plane) return;
        planeColor = plane.First<SpriteDisplay>()!.Color;
        for (var i = 0; i < stickers.Length; i++) stickers[i] = plane.Transform.Children[i].Object.Active;
    }

    void OnLoad()
    {
        if (rPaintablePlane.Target is not { } plane) return;
        plane.First<SpriteDisplay>()!.Color = planeColor;
        for (var i = 0; i < stickers.Length; i++) plane.Transform.Children[i].Object.Active = stickers[i];
    }
}

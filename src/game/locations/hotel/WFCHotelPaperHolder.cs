namespace Wrenfold.Custom.Hotel;

/// <summary>A paper holder that shows its own full roll, in the colour of the one that hangs there.</summary>
public sealed class WFCHotelPaperHolder : WFEToiletPaperHolder
{
    protected override void Show(SpriteDisplay picture, WFEToiletPaper roll) => picture.Color = roll.Object.First<WFEDataHolder>()?.colors ?? Color.White;
}

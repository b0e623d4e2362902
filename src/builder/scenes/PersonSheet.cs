/*
 * Reads from a thing what a person looks like and has it drawn as SVG. Draw takes the name from
 * the picture of the head and the posture from the parent, which together give the usual look.
 * What the thing itself says about colours, hair and clothes then replaces parts of that look. The
 * local Sprite finds the pictures by the place on the body and the folder they come from.
 */
using Wrenfold.Builder.Art;
using Wrenfold.Engine;
using Wrenfold.Extensions;

namespace Wrenfold.Builder;

/// <summary>Shows a person of a template as the game will: dressed, with the colours of its skin and hair, and sitting in a seat.</summary>
static class PersonSheet
{
    const string Figure = "look/figure/", People = "people/";

    /// <summary>Null for whatever is no person.</summary>
    public static string? Draw(Thing thing, Drawings art)
    {
        // Both a character controller and a head picture from the people folder are needed.
        // Anything else gives null, and RoomSheet then draws it as ordinary sprites.
        if (!thing.Parts.Exists(static part => part.Info.Type == typeof(WFECharacterController)) || Sprite(Figure + "head", People) is not { } head) return null;
        var colours = thing.Parts.Find(static part => part.Info.Type == typeof(Complexion));
        // Only the first step of the path counts: "people/outfit/coat:red/arm" gives "coat:red".
        // Below, the part before the colon must name a known garment, or the usual outfit stays.
        var outfit = Sprite(Figure + "outfit", People + "outfit/")?.Split('/')[0];
        // Supplies colours, hair and outfit where the thing has none. Shoes, hats and the like
        // have no such fallback and are null when absent.
        var usual = new Person(head.Split('/')[0], PostureOf(thing.Parent));
        return (usual with
        {
            SkinColour = colours?["skin"]?.Text ?? usual.SkinColour,
            LipsColour = colours?["lips"]?.Text ?? usual.LipsColour,
            HairColour = colours?["hair"]?.Text ?? usual.HairColour,
            Hair = HairOf(thing) ?? usual.Hair,
            Outfit = Outfits.All.Any(garment => garment.Name == outfit?.Split(':')[0]) ? outfit! : usual.Outfit,
            Shoes = Sprite(Figure + "shoes", People + "shoe/"),
            Neckwear = Sprite(Figure + "neck", People + "neckwear/"),
            Hat = Sprite(Figure + "hat", People + "hat/")?.Replace("/lying", ""),
            Glasses = Sprite(Figure + "glasses", People + "glasses/"),
            Mask = Sprite(Figure + "mask", People + "mask/"),
            Gloves = Sprite(Figure + "left-glove", People + "gloves/"),
            Accessory = Sprite(Figure + "accessory", People + "accessory/"),
            Held = Sprite(Figure + "right-hand", "") is { } held && art.Find(held) is { } drawing ? Art.Svg.Put(drawing.Svg, -drawing.Pivot.X, -drawing.Pivot.Y) : null,
        }).Draw();

        // The first picture of that folder on a place of the body.
        string? Sprite(string place, string folder) => thing.Child(place)?.All.SelectMany(static one => one.Parts)
            .Where(static part => part.Info.Type == typeof(SpriteDisplay)).Select(static part => part["Sprite"]?.Text ?? "")
            .FirstOrDefault(name => name.Length > 0 && name.StartsWith(folder))?[folder.Length..];
    }

    /// <summary>
    /// Takes the third step of the path, so "people/hair/bob/front" gives "bob". A shorter path
    /// gives null, and the usual hair stays.
    /// </summary>
    static string? HairOf(Thing thing) =>
        thing.Parts.Find(static part => part.Info.Type == typeof(WFECharacterController))?["visualData"]?["hairSprite"]?.Text.Split('/') is [_, _, var style, ..] ? style : null;

    static string PostureOf(Thing? seat)
    {
        // Without a parent, a socket on it or a tag, the text is empty and the person stands.
        var tags = seat?.Parts.Find(static part => part.Info.Type.IsAssignableTo(typeof(WFSocket)))?["socketTag"]?.Text ?? "";
        // The case of the letters counts, and "Sit" wins where a tag holds both words.
        return tags.Contains("Sit") ? "sitting" : tags.Contains("Sleep") ? "sleeping" : "standing";
    }
}

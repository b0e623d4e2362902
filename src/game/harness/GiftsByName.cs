/*
 * Turns scene objects whose names contain the given letters into inactive gifts of type T, and
 * returns those made in this call.
 */
namespace Wrenfold.Harness;

static class GiftsByName
{
    /// <summary>Hides everything whose name has these letters, to be given later.</summary>
    internal static List<T> Convert<T>(string prefix) where T : HiddenGift
    {
        var made = new List<T>();
        // Without this, every object would match.
        if (prefix == "") return made;
        var effect = WFUtilities.FindAllComponentsOfType<T>().Find(static gift => gift.particleSystemTemplate.Live() != null)?.particleSystemTemplate;
        foreach (var place in WFUtilities.GetAllSceneObjects())
        {
            // Skips existing gifts, so that calling again adds no second component.
            if (!place.Object.Name.Contains(prefix) || place.Object.Has<T>()) continue;
            var gift = place.Object.Add<T>();
            if (place.Object.FirstAbove<WFRoom>() is { } room) gift.RoomTag = room.RoomTag;
            gift.particleSystemTemplate = effect;
            place.Object.Active = false;
            made.Add(gift);
        }
        return made;
    }
}

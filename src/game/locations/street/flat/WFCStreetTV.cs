/*
 * Picks a random screen at the start and at each tap, so a tap can land on the channel already
 * showing.
 */
namespace Wrenfold.Custom.Street;

/// <summary>Each press brings any of its channels.</summary>
public sealed class WFCStreetTV : WFBehaviour
{
    public List<SceneObject> screens = [];

    protected override void Started()
    {
        var channels = new OneShown(screens);
        Show();
        Taps.Hear(this, Object.First<WFClickableObject>(), Show);

        void Show() => channels.Index = Chance.Int(0, screens.Count);
    }
}

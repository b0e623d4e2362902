namespace Wrenfold.Custom;

/// <summary>Shows whether there is something left in a bowl of sweets.</summary>
public sealed class WFCPreschoolCandyBowlSpriteManager : WFBehaviour
{
    public Transform[] fullSprites = [], emptySprites = [];

    protected override void Started() => HandOut.Of(this, Object.First<WFClickSpawner>())?.WhenEmpty(Show);

    void Show(bool isEmpty)
    {
        foreach (var picture in fullSprites) picture.Object.Active = !isEmpty;
        foreach (var picture in emptySprites) picture.Object.Active = isEmpty;
    }
}

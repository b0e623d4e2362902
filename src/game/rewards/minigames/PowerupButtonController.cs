namespace Wrenfold.Core;

/// <summary>The two pictures of a button in the bar.</summary>
public sealed class PowerupButtonController : Behaviour
{
    public SpriteDisplay? powerupSprite;

    /// <summary>Where it rests in the bar.</summary>
    public Vector3 startPos;

    /// <summary>It stays wherever it was let go.</summary>
    public bool isActivated;
    SpriteDisplay? borderSprite;

    protected override void Started() => borderSprite = Object.First<SpriteDisplay>();

    public void Return()
    {
        Transform.LocalPosition = startPos;
        SetIsMasked(true);
    }

    /// <summary>Whether it is seen only inside the bar.</summary>
    public void SetIsMasked(bool isMasked) =>
        borderSprite!.MaskInteraction = powerupSprite!.MaskInteraction = isMasked ? MaskInteraction.Inside : MaskInteraction.None;
}

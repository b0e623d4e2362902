namespace Wrenfold.Custom;

/// <summary>How all moles move. The game that was made last says so.</summary>
public abstract class WFCFrimble1WhackAMoleSettings : WFCFrimble1Game
{
    public delegate void OnHitMoleEvent(WFCFrimble1Mole sender);

    public static event OnHitMoleEvent? onHitMole;

    public static new float gameDuration = 30;

    /// <summary>Seen from its hole: where a mole hides, and how far it comes out.</summary>
    public static Vector2 popupFrom = new(0, -0.4f), popupTo = new(0, 1);
    public static float popupSpeed = 1, hideSpeed = 1, afkTime = 1, spawnIntervall = 1, hideDelay = 0.1f;
    public static Sprite? moleNormalSprite, moleHitSprite;

    /// <summary>In percent.</summary>
    public static float timeBonusChance = 20;
    public static int timeBonusSeconds = 5;

    protected static void RaiseHit(WFCFrimble1Mole mole) => onHitMole?.Invoke(mole);
}

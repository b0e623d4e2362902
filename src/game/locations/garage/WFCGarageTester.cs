/*
 * Looks for a test spot under the finger at each drag event and picks the check by the spot's
 * object name plus the component that holds its state. A lack goes through Tell, which beeps and
 * sets the screen, and for oil, charge and fuel also through Mark, which puts a faint picture on
 * the spot. A finding stays on the screen until another replaces it or the next press runs Clear.
 */
namespace Wrenfold.Custom;

/// <summary>
/// Moved over a car it beeps where something is missing, shows that on its screen, and marks the place where the help belongs.
/// </summary>
public sealed class WFCGarageTester : WFBehaviour
{
    static readonly Color faint = Color.White with { A = 0.4f };

    public SpriteDisplay? screen;
    public Sprite? screenGas, screenOil, screenCharge, screenScrach;

    /// <summary>What belongs into a place.</summary>
    public Sprite? oilSprite, BlackChargerSprite, RedChargerSprite, gasSprite;
    public SoundClip? Sound;

    OwnedSound? beep;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var tester)) return;
        beep = new(this, Sound);
        Touches.Hear(this, tester, down: Clear, drag: Test);
    }

    void Clear(object sender, Vector2 finger) => screen.Live()?.Sprite = null;

    void Test(object sender, Vector2 finger)
    {
        if (CarTool.FindSpot<Collider>(this, finger) is not { Object: var spot }) return;
        switch (spot.Name)
        {
            // The oil state sits on the parent of the spot, while the mark goes on the spot
            // itself.
            case "OilTestCol" when spot.Parent?.First<WFCGarageOilFunellSocket>() is { } tank:
                // A null picture takes away the mark of an earlier test once the oil is in.
                Mark(spot, tank.oil ? null : oilSprite);
                if (!tank.oil) Tell(screenOil);
                break;
            case "ChargerTestCol" when spot.First<WFCGarageCharged>() is { charged: false }:
                // The order of the children counts: the first gets the red clamp, the second the
                // black one.
                Mark(spot.Transform.Children[0].Object, RedChargerSprite);
                Mark(spot.Transform.Children[1].Object, BlackChargerSprite);
                Tell(screenCharge);
                break;
            case "GasTestCol" when spot.First<WFCGarageTestOpenGasHole>() is { lvl: { } tank } lid:
                var isFull = tank.gasLvl >= WFCGarageGasFillUp.Full;
                Mark(spot, isFull ? null : gasSprite);
                if (isFull) break;
                // Does something only while the lid's animation is at index 0, so it may be called
                // at each drag event.
                lid.Open();
                Tell(screenGas);
                break;
            case "ScrechPolygon" when spot.First<WFCGarageScrech>() is { scrached: true }:
                Tell(screenScrach);
                break;
        }
    }

    static void Mark(SceneObject place, Sprite? picture)
    {
        if (place.First<SpriteDisplay>() is { } marker) (marker.Sprite, marker.Color) = (picture, faint);
    }

    void Tell(Sprite? finding)
    {
        beep?.Play();
        screen.Live()?.Sprite = finding;
    }
}

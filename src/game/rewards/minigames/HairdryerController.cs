/*
 * A press turns the air and the hum on, each drag aims the dryer at the bear and dries it within
 * reach, and a release turns both off. The bear's controller is looked up just once, in Started,
 * so bearTransform has to be set by then for anything to get dry.
 */
namespace Wrenfold.Core;

/// <summary>Blows towards the bear, and dries it from near by.</summary>
public sealed class HairdryerController : WFInteractive
{
    public Transform? bearTransform;
    public WFEInstantiateParticleSystem? airParticleSystem;

    /// <summary>How far it reaches.</summary>
    public float sensitivity = 2;
    public SoundClip? sound;
    BearController? bearController;
    OwnedSound? hum;

    protected override void Started()
    {
        bearController = bearTransform.Live()?.Object.First<BearController>();
        hum = new(this, sound, loop: true, positional: false);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Blow(true);

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (bearTransform.Live() is not { } bear) return;
        var way = bear.Position.Flat() - WorldPosition;
        if (way.Length() < sensitivity) bearController.Live()?.DryBear();
        var isRight = way.X < 0;
        // A bear on the left gets a mirrored dryer, and the half turn makes up for the mirroring:
        // a way of (-1, 0) has the angle 180, which becomes 360, and the flipped picture points
        // left.
        LocalRotation = Maths.AngleOf(way) + (isRight ? 180 : 0);
        Scale = new(isRight ? -1 : 1, 1);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        Blow(false);
        Scale = Vector2.One;
    }

    void Blow(bool on)
    {
        airParticleSystem.Live()?.Set(on);
        hum?.Set(on);
    }
}

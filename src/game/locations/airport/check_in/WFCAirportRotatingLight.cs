/*
 * Shows the stored verdict of suitcases that pass through its trigger, by colour, sound and face.
 * TriggerBegan counts a suitcase in luggages and hands its isOk to ShowVerdict; TriggerEnded takes
 * it out again and returns to yellow once the list is empty. The verdict itself is made elsewhere
 * and only read here, at the moment of entry.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>A lamp over the belt. It turns green for a suitcase that may pass and red for another one, as long as that is below it.</summary>
public sealed class WFCAirportRotatingLight : WFBehaviour
{
    public SceneObject? lightToRotate;

    /// <summary>Seconds for a turn.</summary>
    public float rotateTime = 2;
    public SpriteDisplay? lightSide1, lightSide2, lightToColor;
    public Sprite? yellowImage, redImage, greenImage;
    public Color yellowColor = Color.White, redColor = Color.White, greenColor = Color.White;
    public SoundClip? scannerGoodSound, scannerBadSound;
    public WFSocket? conveyorSocket;

    /// <summary>Whoever wears the lamp: calm, pleased, alarmed.</summary>
    public SceneObject[] faces = [];

    readonly List<WFEScannedSuitcase> luggages = [];
    OwnedSound? goodSound, badSound;
    OneShown? face;

    protected override void Started()
    {
        (goodSound, badSound, face) = (new(this, scannerGoodSound), new(this, scannerBadSound), new(faces));
        if (lightToRotate.Live() is { } beam) Tweens.RotateBy(beam, new() { Z = 1, Time = rotateTime, Ease = Ease.Linear, Loop = Loop.Again, Owner = this });
        // Every day begins with the same light.
        SaveCare.Of(this).Settle(() =>
        {
            if (lightToRotate.Live() is { } turned) turned.Transform.LocalAngles = Vector3.Zero;
        });
        // This needs the sounds and the face made above; null gives the yellow look without a
        // sound.
        ShowVerdict(null);
    }

    protected override void TriggerBegan(Collider other)
    {
        // A suitcase already counted is passed over, so its sound does not play again and one
        // removal is enough.
        if (ValidSuitcase(other) is not { } suitcase || luggages.Contains(suitcase)) return;
        // Only what sits in the belt's own socket counts; a suitcase in no socket, or in another
        // one, leaves the lamp as it is.
        if (suitcase.Object.First<WFDraggableObject>()?.CurrentSocketParent is not { } holder || holder != conveyorSocket) return;
        luggages.Add(suitcase);
        // The newest arrival sets the colour. If a good one enters and then a bad one, the lamp is
        // red until both have left.
        ShowVerdict(suitcase.isOk);
    }

    protected override void TriggerEnded(Collider other)
    {
        // Remove is false for a suitcase that was never counted, so one that merely passes by does
        // not reset the lamp.
        if (ValidSuitcase(other) is { } suitcase && luggages.Remove(suitcase) && luggages.Count == 0) ShowVerdict(null);
    }

    /// <summary>
    /// Only the collider named by the suitcase as its trigger is accepted, so its other colliders
    /// neither add nor remove it.
    /// </summary>
    static WFEScannedSuitcase? ValidSuitcase(Collider other) => other.Object.FirstAbove<WFEScannedSuitcase>() is { } suitcase && suitcase.triggerCollider == other ? suitcase : null;

    void ShowVerdict(bool? isOk)
    {
        if (isOk == true) goodSound?.Play();
        else if (isOk == false) badSound?.Play();
        // The numbers are places in faces, which must therefore be ordered calm, pleased, alarmed.
        var (image, color, index) = isOk switch { null => (yellowImage, yellowColor, 0), true => (greenImage, greenColor, 1), _ => (redImage, redColor, 2) };
        if (lightSide1.Live() is { } one) one.Sprite = image;
        if (lightSide2.Live() is { } other) other.Sprite = image;
        if (lightToColor.Live() is { } beam) beam.Color = color;
        face!.Index = index;
    }
}

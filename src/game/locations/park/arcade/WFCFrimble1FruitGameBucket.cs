/*
 * Moves a target along a track while a finger holds it, and sounds when a falling thing strikes
 * it. The limits are worked out once at the start, so ends that move later change nothing.
 */
namespace Wrenfold.Custom;

/// <summary>Follows the finger that holds it, to the left and the right.</summary>
public sealed class WFCFrimble1FruitGameBucket : WFInteractive
{
    public Transform? moveTarget, limitLeft, limitRight;
    public SoundClip[] collisionSounds = [];
    float limitLeftX, limitRightX;

    protected override void Started()
    {
        UpdateLimits();
        WFCFrimble1Game.MeetEachOtherOnly(Object);
    }

    /// <summary>All of it stays between the ends of its track.</summary>
    void UpdateLimits()
    {
        // Half the width is taken off each end: ends at 10 and 20 with a sprite 2 wide leave 11 to
        // 19.
        var half = Object.FirstBelow<SpriteDisplay>()?.Bounds.Size.X / 2 ?? 0;
        (limitLeftX, limitRightX) = ((limitLeft.Live()?.Position.X ?? 0) + half, (limitRight.Live()?.Position.X ?? 0) - half);
    }

    protected override void OnPointerHold(object sender, Vector2 position) => SetPosition(position.X);

    public void SetPosition(float x)
    {
        if (moveTarget.Live() is { } moved) moved.Position = new(MathF.Max(limitLeftX, MathF.Min(x, limitRightX)), moved.Position.Y, 0);
    }

    public void MoveBy(float x)
    {
        // This takes a place, not a distance, and covers half the way to it, only rightwards: from
        // 4, an x of 10 leads to 7.
        if (moveTarget.Live() is { } moved && x > moved.Position.X) moved.Position += new Vector3((x - moved.Position.X) / 2, 0, 0);
    }

    protected override void ContactBegan(Contact contact)
    {
        if (collisionSounds.Length > 0 && contact.Object.FirstBelow<WFCFrimble1FruitGameItem>(inactiveToo: true) != null)
            WFSoundManager.Instance?.Play(Chance.Pick(collisionSounds), is3D: true, target: Transform);
    }
}

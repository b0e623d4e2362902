namespace Wrenfold.Custom.Street;

/// <summary>A book on a sign. It drops to a first height and then to a second, and comes back the same way.</summary>
public sealed class WFCStreetLibrarySignBook : WFBehaviour
{
    /// <summary>The two heights in the world.</summary>
    public Vector2 newPositions;

    /// <summary>Units a second.</summary>
    public float speed;

    float startPos;

    protected override void Started()
    {
        startPos = WorldPositionY;
        SaveCare.Of(this).Settle(() =>
        {
            Glide.Stop(this);
            WorldPositionY = startPos;
        });
    }

    public void MoveDown() => Move(newPositions.X, MoveDown2);

    public void MoveDown2() => Move(newPositions.Y);

    public void MoveUp() => Move(newPositions.X, MoveUp2);

    public void MoveUp2() => Move(startPos);

    void Move(float height, Action? then = null) => Tweens.MoveTo(Object, new() { Y = height, Speed = speed, Ease = Ease.Linear, Then = then, Owner = this });
}

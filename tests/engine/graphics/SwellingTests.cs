/*
 * Checks that Swell changes how a chain of transforms is drawn, but not its bounds. Baby builds
 * the same three-level scene for each case and applies the given change to the two upper levels;
 * CornerOf then draws the head and returns one corner. The swollen corner must match the scaled
 * one, while the bounds must equal those of the untouched scene.
 */
namespace Wrenfold.Engine.Tests;

public sealed class SwellingTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ABabyOnAnArmLooksScaledAndDoesNotMove()
    {
        var still = Baby(static (_, _) => { });
        var scaled = Baby(static (thing, size) => thing.LocalScale = new(size, 1));
        var swollen = Baby(static (thing, size) => thing.Swell = size);

        Assert.Equal(still.Bounds, swollen.Bounds);
        var (expected, seen) = (CornerOf(scaled), CornerOf(swollen));
        Assert.True(Vector2.Distance(expected, seen) < 0.0001f, $"{expected} {seen}");
        // Guards the comparison above, which would prove nothing if scaling left the corner in
        // place.
        Assert.NotEqual(expected, CornerOf(still));
    }

    static SpriteDisplay Baby(Action<Transform, Vector2> breathe)
    {
        var mother = new SceneObject("mother").Transform;
        (mother.Position, mother.Angles) = (new(3, 1, 0), new(0, 0, 30));
        // The half turn about Y mirrors the baby, and the tilts make uneven sizes skew what hangs
        // below, so applying the levels in a wrong order would show.
        var baby = new SceneObject("baby", mother.Object).Transform;
        (baby.LocalPosition, baby.LocalAngles) = (new(1, 2, 0), new(0, 180, 20));
        var head = new SceneObject("head", baby.Object).Add<SpriteDisplay>();
        head.Sprite = new(new Texture(100, 100));
        head.Transform.LocalPosition = new(0, 1, 0);
        breathe(mother, new(0.9f, 1.1f));
        breathe(baby, new(0.8f, 1.3f));
        return head;
    }

    static Vector2 CornerOf(Display display)
    {
        var batcher = new Batcher();
        // The draw order is updated before the display, and both before Draw fills the batcher.
        DrawOrder.Update();
        display.Update();
        display.Draw(batcher, MaskInteraction.None);
        return batcher.Quads[0].C.Place;
    }
}

namespace Wrenfold.Extensions;

/// <summary>A pot of soup. Each press brings a full ladle into the hand, and leaves less in the pot.</summary>
public sealed class WFESoupLaddleSpawner : WFBehaviour
{
    const float yOffset = 0.075f, laddleRotation = 285, LeastScale = 0.6f, CookingTime = 30;

    /// <summary>The soup in the pot. Its first two children are what is seen of it.</summary>
    public SceneObject? soupSprite;
    public SceneObject? laddleTemplate;

    /// <summary>Each ladle takes one part in so many.</summary>
    public int soupSpriteScale = 20;

    /// <summary>How large the soup is on a ladle.</summary>
    [Stored] Vector3 _scaleWhenPicked = new(0.12f, 0.5f, 0);
    WFClickableObject? clickableObject;

    public WFESoupLaddle? laddleInstance { get; private set; }
    public SceneObject? soupInstance { get; private set; }
    public Vector2 soupScale => _scaleWhenPicked.Flat();
    public bool isEmpty => !Shows(0);

    protected override void Started()
    {
        if (laddleTemplate.Live() == null) Log.Error("[WFESoupLaddleSpawner]Required laddle prefab missing!", this);
        else if (soupSprite.Live() == null) Log.Error("[WFESoupLaddleSpawner]Required soup sprite missing!", this);
        else if (!Fill(out clickableObject)) Log.Error("[WFESoupLaddleSpawner]Required WFClickableObject is missing!", this);
        else
        {
            Touches.Hear(this, clickableObject, down: Clickable_OnPointerDown);
            SaveCare.Of(this).Refresh(_ => CookAnew());
        }
    }

    /// <summary>After a while, and by the next day, there is soup again.</summary>
    void CookAnew()
    {
        if (!isEmpty) return;
        soupSprite!.Transform.LocalScale = Vector3.One;
        ShowSoup(true);
    }

    SceneObject? Part(int index) => soupSprite.Live()?.Transform.Children is { } parts && index < parts.Count ? parts[index].Object : null;

    bool Shows(int index) => Part(index) is { Active: true };

    void ShowSoup(bool on)
    {
        for (var i = 0; i < 2; i++)
            if (Part(i) is { } part) part.Active = on;
    }

    public Sprite? GetSoupSprite() => Part(0)?.First<SpriteDisplay>()?.Sprite;

    public Color GetSoupColor() => Part(0)?.First<SpriteDisplay>()?.Color ?? Color.White;

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        if (!Shows(0) || !Shows(1)) return;
        var ladle = laddleTemplate!.Copy(WorldPosition3);
        ladle.NeverSaved = true;
        if (ladle.First<WFESoupLaddle>() is not { } made || ladle.First<WFDraggableObject>() is not { } thing) return;
        laddleInstance = made;
        PutSoupOnLaddle(made);
        ladle.Transform.Angles = new(0, 0, laddleRotation);
        WFCameraManager.Instance?.SetDraggable(clickableObject, thing, position);
        // The finger has lifted already.
        if (!thing.IsMoving) ladle.Remove();
    }

    public void PutSoupOnLaddle(WFESoupLaddle ladle)
    {
        if (!Shows(0) || !Shows(1)) return;
        var soup = soupSprite!.Copy(ladle.Object);
        soup.Transform.LocalPosition = new(0, -yOffset, 0);
        soup.Transform.LocalAngles = Vector3.Zero;
        soup.Transform.LocalScale = _scaleWhenPicked;
        ladle.soupSprite = soupInstance = soup;
        ScaleSoup();
    }

    public void ScaleSoup()
    {
        if (soupSprite.Live()?.Transform is not { } soup) return;
        soup.LocalScale -= soup.LocalScale / soupSpriteScale;
        if (soup.LocalScale.X >= LeastScale) return;
        ShowSoup(false);
        CallLater(nameof(CookAnew), CookingTime);
    }
}

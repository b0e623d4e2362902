namespace Wrenfold.Extensions;

/// <summary>Food that turns from raw to done in an oven or a pan, a picture a second. It goes on where it stopped.</summary>
public sealed class WFECookingFoodItem : WFBehaviour, ICooked
{
    const float Second = 1;

    public SoundClip? fryingSound;

    /// <summary>The number of the picture that comes next; below 0 it is done.</summary>
    public int currState;

    /// <summary>From done to raw.</summary>
    public Sprite[] cookingStates = [];

    OwnedSound? fryingSoundAc;
    WFDraggableObject? draggable;

    public bool IsCooking => HasCalls(nameof(ChangeSprite));

    WFEFoodItem? Food => Object.First<WFEFoodItem>();

    SpriteDisplay? Picture => Object.FirstBelow<SpriteDisplay>();

    protected override void Started()
    {
        fryingSoundAc = new(this, fryingSound, loop: true);
        if (Fill(out draggable)) Things.Hear(this, draggable, come: HandleReceived, leave: HandleRemoved, gone: Freshen);
        // What is whole looks as far done as it is.
        if (Food is { isCooked: true }) currState = -1;
        if (Food is { } food && food.currentState == food.foodSprites.Count - 1 && currState < cookingStates.Length - 1) Show(currState + 1);
    }

    void Show(int state)
    {
        if (Picture is { } picture) picture.Sprite = cookingStates[state];
    }

    /// <summary>Out of play, it becomes raw again.</summary>
    void Freshen(object sender)
    {
        CancelCooking();
        currState = cookingStates.Length - 1;
    }

    void HandleReceived(object sender, WFSocket socket)
    {
        if (Flame.IsUnder(socket)) StartCooking();
    }

    void HandleRemoved(object sender, WFSocket socket) => CancelCooking();

    public void Heat(bool on)
    {
        if (on) StartCooking();
        else CancelCooking();
    }

    /// <summary>The flame and the pan may both ask for it at once.</summary>
    public void StartCooking()
    {
        if (Food is not { isCooked: true } && !IsCooking) ChangeSprite();
    }

    public void ChangeSprite()
    {
        if (currState < 0)
        {
            if (Food is { } food) food.isCooked = true;
            fryingSoundAc?.Stop();
            return;
        }
        Show(currState--);
        fryingSoundAc?.Set(true);
        CallLater(nameof(ChangeSprite), Second);
    }

    /// <summary>Done at once: it has been over the fire for long enough.</summary>
    public void Finish()
    {
        CancelCooking();
        if (Food is { isCooked: true }) return;
        Show(0);
        currState = -1;
        ChangeSprite();
    }

    public void CancelCooking()
    {
        fryingSoundAc?.Stop();
        CancelCalls(nameof(ChangeSprite));
    }
}

namespace Wrenfold.Extensions;

/// <summary>A slice of bread. As long as it is whole it goes into a toaster; a bitten one stays in no socket at all.</summary>
public sealed class WFEToast : WFInteractive
{
    /// <summary>Toasted, after each bite, the whole one first.</summary>
    public Sprite[] toastedStates = [];
    public WFSocketTag toastSocket = new();

    /// <summary>Before it was toasted.</summary>
    [Stored] Sprite? rawPiece;
    [Stored] Sprite[] rawStates = [];

    WFEFoodItem Food => Object.First<WFEFoodItem>()!;

    protected override void Started() => Things.Hear(this, GetObject<WFDraggableObject>(), gone: Freshen);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        // What is there from the beginning stays as it was left.
        if (!socket.IsPlayingSoundThisReceive) return;
        if (!CheckIfStage()) socket.Discard(GetObject<WFDraggableObject>()!);
        else if (socket.socketTag == toastSocket.socketTag) socket.Object.FirstAbove<WFEToaster>()?.StartAnimation();
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (socket.socketTag == toastSocket.socketTag) Object.FirstAbove<WFEToaster>()?.CancelAnimation();
    }

    public bool CheckIfStage() => Food.foodSprites.Count == Food.currentState + 1;

    public void ChangeSprites()
    {
        if (rawStates.Length == 0) (rawPiece, rawStates) = (Food.foodSprite, [.. Food.foodSprites]);
        Wear(toastedStates[0], toastedStates);
    }

    void Wear(Sprite? piece, Sprite[] states)
    {
        var food = Food;
        food.foodSprite = piece;
        for (var i = 0; i < food.foodSprites.Count && i < states.Length; i++) food.foodSprites[i] = states[i];
        food.UpdateSprite();
    }

    /// <summary>Out of play, it is bread again.</summary>
    void Freshen(object sender)
    {
        if (rawStates.Length == 0) return;
        Wear(rawPiece, rawStates);
        rawStates = [];
    }
}

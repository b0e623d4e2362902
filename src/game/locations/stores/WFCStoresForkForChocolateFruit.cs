namespace Wrenfold.Custom;

/// <summary>Spears a fruit that it is held over. Held in the fountain for a moment, that wears chocolate; held at a mouth, it is eaten.</summary>
public sealed class WFCStoresForkForChocolateFruit : WFInteractive, IMouthful
{
    const string Speared = @"change\change234";
    const float DippingTime = 1, BiteTime = 1;

    /// <summary>How the dipped fruit looks, whole and after each bite.</summary>
    public List<Sprite> chocolateBlob = [];
    public SoundClip? dipping;

    OwnedSound? dipContr;
    WFSocket? fruitSocket;

    public bool IsReady => Fruit is { IsReady: true };

    WFEFoodItem? Fruit => fruitSocket.Live()?.FirstChild.Live()?.Object.First<WFEFoodItem>();

    protected override void Started()
    {
        fruitSocket = Object.FirstOwn<WFSocket>();
        dipContr = new(this, dipping);
    }

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        if (hover.hoverTag.name != Speared || fruitSocket.Live() is not { Count: 0 } tip || hover.Object.FirstAbove<WFDraggableObject>() is not { } fruit) return;
        fruit.CurrentSocketParent?.Remove(fruit);
        tip.Receive(fruit);
    }

    /// <summary>The fountain is the only place that it never stays in.</summary>
    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (GetObject<WFDraggableObject>()?.ContainsSocketTag(socket.socketTag) is { onlyDetectHover: true }) CallLater(nameof(ChangeToBlob), DippingTime);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket) => CancelCalls(nameof(ChangeToBlob));

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (!Mouth.Is(hover) || GetObject<WFDraggableObject>() is not { } fork || fork.TimeHoverSocket < BiteTime || Fruit is not { IsReady: true } fruit) return;
        fork.ResetHoverTime();
        Mouth.Bite(hover, fork, fruit.eatParticleColor);
        fruit.ConsumeFood(false);
    }

    void ChangeToBlob()
    {
        if (Fruit is not { } fruit || fruit.foodSprites.SequenceEqual(chocolateBlob)) return;
        dipContr!.Play();
        Dress(fruit, chocolateBlob);
    }

    /// <summary>Gives a fruit other pictures, in the place of those that it has.</summary>
    internal static void Dress(WFEFoodItem fruit, List<Sprite> look)
    {
        fruit.foodSprites = [.. look];
        fruit.UpdateSprite();
        fruit.Object.First<WFPhysics>()?.Refit();
    }
}

namespace Wrenfold.Custom.Bakery;

/// <summary>A bottle that bows over a pizza, gives some of its sauce and stands in its place again.</summary>
public sealed class WFCPizzaSauceHandler : WFInteractive
{
    const float Tilt = 30, TiltTime = 0.5f, PourTime = 0.5f;

    /// <summary>Where it is filled.</summary>
    public WFHoverTag hoverTag = new();

    /// <summary>What a pizza takes its toppings with.</summary>
    public WFSocketTag socketTag = new();
    public SceneObject? sauce;
    public string ingredient = "Ketchup";
    public WFEInstantiateParticleSystem? psInstance;

    WFCCreatePizzaHandler? _pizzaHandler;

    protected override void Started()
    {
        ShowSauce();
        // A day that ends with it in a hand leaves no time for the way home.
        SaveCare.Of(this).Settle(() =>
        {
            if (GetObject<WFDraggableObject>() is { CurrentSocketParent: null } bottle) bottle.ResetToInitialPosition(true);
        });
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        base.OnOverHoverHold(sender, hover);
        if (hover.hoverTag.name == hoverTag.hoverTag.name) ShowSauce();
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        base.OnOverSocketEnter(sender, socket);
        if (!socket.HasTag(socketTag.socketTag) || sauce.Live() is { Active: false } || _pizzaHandler.Live() != null) return;
        if (socket.Object.FirstAbove<WFCCreatePizzaHandler>() is not { cooked: false } pizza) return;
        _pizzaHandler = pizza;
        Glide.Angle(this, Object, Tilt, TiltTime, then: RotationComplete);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        Reset();
    }

    void RotationComplete() => Pour();

    public void Pour()
    {
        psInstance.Live()?.Play();
        CallLater(nameof(AddIngredient), PourTime);
    }

    public void AddIngredient()
    {
        _pizzaHandler.Live()?.AddIngredient(ingredient);
        Reset();
    }

    /// <summary>Upright and in its place again. It pours no more then.</summary>
    public void Reset()
    {
        Glide.Stop(this);
        CancelCalls(nameof(AddIngredient));
        psInstance.Live()?.Set(false);
        _pizzaHandler = null;
        ShowSauce();
        if (GetObject<WFDraggableObject>() is { } bottle) WFGameManager.Instance?.Run(GoHome(bottle));
    }

    static Steps GoHome(WFDraggableObject bottle)
    {
        bottle.LocalRotation = 0;
        yield return Wait.EndOfFrame;
        if (bottle.Live() is { IsMoving: true }) WFCameraManager.Instance?.DropDraggable(bottle);
        if (bottle.Live() is { CurrentSocketParent: null } && !bottle.GlideHome()) bottle.ResetToInitialPosition(true);
    }

    void ShowSauce()
    {
        if (sauce.Live() is { } inside) inside.Active = true;
    }
}

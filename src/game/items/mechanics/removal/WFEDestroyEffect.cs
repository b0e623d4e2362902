namespace Wrenfold.Extensions;

/// <summary>Leaves a puff, crumbs or sparkles where a thing was, and can take it out of play when nobody has touched it for a while.</summary>
public sealed class WFEDestroyEffect : WFInteractive
{
    const int ShortestRest = 30, LongestRest = 59;

    /// <summary>The effect: a template, or a part of the thing that never shows itself.</summary>
    public SceneObject? effectObject;

    /// <summary>It also goes out of a socket.</summary>
    public bool destroyIfInSocket;

    /// <summary>Seconds after the last touch; 0 = it stays.</summary>
    public float countdown;
    public float effectDuration = 1;

    /// <summary>When it was let go, or came into play.</summary>
    [Unsaved] public float timer;
    [Unsaved] public bool inHand;
    [Unsaved] public WFEFoodItem? foodItem;

    /// <summary>It goes without any effect.</summary>
    public bool dontTrigger;

    float shownAt = -1;

    protected override void Started()
    {
        if (effectObject.Live() is { IsTemplate: false } effect) effect.Active = false;
        foodItem = Object.First<WFEFoodItem>();
        if (Fill<WFDraggableObject>(out var thing)) Things.Hear(this, thing, gone: ShowEffect);
    }

    protected override void SwitchedOn() => timer = Clock.Now;

    /// <summary>When its whole room goes, nothing has happened to the thing itself.</summary>
    protected override void SwitchedOff()
    {
        inHand = false;
        if (Object.Parent is { IsShown: true }) ShowEffect(this);
    }

    void ShowEffect(object sender)
    {
        if (!Enabled || dontTrigger || WFSharing.isLoading || shownAt == Clock.Now || effectObject.Live() is not { } effect) return;
        shownAt = Clock.Now;
        Color? tint = foodItem.Live() is { } food && food.eatParticleColor != Color.White ? food.eatParticleColor : null;
        var copy = PassingCopy.Show(effect, WorldPosition3, life: effectDuration, tint: tint);
        var order = Object.First<WFDraggableObject>()?.SortingOrder ?? 0;
        foreach (var display in copy.AllBelow<Display>(inactiveToo: true)) display.SortingOrder = order;
    }

    protected override void OnPointerDown(object sender, Vector2 position) => inHand = true;

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        inHand = false;
        timer = Clock.Now;
    }

    protected override void Frame()
    {
        if (countdown <= 0 || inHand || Clock.Now <= timer + countdown) return;
        timer = Clock.Now + Chance.Int(ShortestRest, LongestRest + 1);
        Destroy();
    }

    void Destroy()
    {
        if (!destroyIfInSocket && Object.FirstAbove<WFSocket>() != null) return;
        ((WFBehaviour?)Object.First<WFDraggableObject>() ?? this).DestroyMe();
    }
}

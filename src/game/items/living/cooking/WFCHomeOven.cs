namespace Wrenfold.Custom.Home;

/// <summary>A field of a stove. While it is on, food steams in whatever stands on it.</summary>
public sealed class WFCHomeOven : WFInteractive
{
    public WFSocket? socket;

    /// <summary>Where a dish stands on it.</summary>
    public Transform? place;

    /// <summary>Seconds until food steams.</summary>
    public float delay = 1;
    public bool isOn;

    /// <summary>The steam, one for each piece of food.</summary>
    [Unsaved] public List<SceneObject> psList = [];

    /// <summary>Those of the dishes on it.</summary>
    [Unsaved] public List<WFSocket> foodSockets = [];
    [Unsaved] public WFEInstantiateParticleSystem? psInst;

    WFDraggableObject? DishOnIt => place.Live()?.Object.FirstBelow<WFDraggableObject>();

    protected override void Started()
    {
        if (socket.Live() is { } field)
        {
            Listen(field);
            // What was left on it is known already.
            foreach (var dish in field.DraggablesList) ListenTo(dish);
        }
        FillFromCildren(out psInst);
        SaveCare.Of(this).Settle(BeforeSave).Resume(SteamOn).Refresh(_ => SteamOn());
    }

    protected override void Removed()
    {
        base.Removed();
        if (socket.Live() is { } field) Forget(field);
        foreach (var inDish in foodSockets)
            if (inDish.Live() != null) Forget(inDish);
    }

    void Listen(WFSocket to)
    {
        to.OnReceivedObject += Socket_OnReceivedObject;
        to.OnRemovedObject += Socket_OnRemovedObject;
        to.OnDiscardObject += Socket_OnDiscardObject;
    }

    void Forget(WFSocket to)
    {
        to.OnReceivedObject -= Socket_OnReceivedObject;
        to.OnRemovedObject -= Socket_OnRemovedObject;
        to.OnDiscardObject -= Socket_OnDiscardObject;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        isOn = !isOn;
        if (isOn) SteamOn();
        else RemoveFromStove(DishOnIt);
    }

    /// <summary>What was on the flame before a save is still hot after it, and on the next morning.</summary>
    void SteamOn() => AddToStove(DishOnIt);

    public void AddToStove(WFDraggableObject? draggable)
    {
        if (isOn && draggable.Live() is { } dish) Run(PlayEffect(dish));
    }

    public void RemoveFromStove(WFDraggableObject? draggable)
    {
        if (draggable.Live() is not { } dish) return;
        foreach (var food in dish.Object.AllBelow<WFEFoodItem>())
            foreach (var steam in food.Object.AllBelow<ParticleEffect>())
                if (psList.Contains(steam.Object)) Run(StopEffect(steam));
    }

    Steps PlayEffect(WFDraggableObject draggable)
    {
        yield return delay;
        // A second press may have put the flame out meanwhile.
        if (!isOn || psInst.Live()?.particleSys.Live() is not { } template || place.Live()?.Object.AllBelow<WFDraggableObject>().Contains(draggable) != true) yield break;
        foreach (var food in draggable.Object.AllBelow<WFEFoodItem>())
        {
            // It came just when the flame was lit.
            if (psList.Exists(known => known.Live()?.Parent == food.Object)) continue;
            var steam = template.Object.Copy(food.Object);
            steam.NeverSaved = true;
            steam.Transform.LocalPosition = Vector3.Zero;
            steam.First<ParticleEffect>()!.Play();
            psList.Add(steam);
            if (food.GetObject<WFDraggableObject>() is not { } thing) continue;
            thing.OnRemovedFromSocket -= Food_OnRemoved;
            thing.OnRemovedFromSocket += Food_OnRemoved;
        }
    }

    /// <summary>What has risen already may vanish by itself.</summary>
    Steps StopEffect(ParticleEffect steam)
    {
        if (steam.Live() == null) yield break;
        psList.Remove(steam.Object);
        steam.Stop();
        yield return steam.Duration;
        steam.Live()?.Object.Remove();
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        ListenTo(draggable);
        AddToStove(draggable);
    }

    void ListenTo(WFDraggableObject dish)
    {
        foreach (var inDish in dish.Object.AllBelow<WFSocket>())
        {
            if (foodSockets.Contains(inDish)) continue;
            foodSockets.Add(inDish);
            Listen(inDish);
        }
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        foreach (var inDish in draggable.Object.AllBelow<WFSocket>())
            if (foodSockets.Remove(inDish)) Forget(inDish);
        RemoveFromStove(draggable);
    }

    void Socket_OnDiscardObject(object sender, WFDraggableObject draggable) => RemoveFromStove(draggable);

    void Food_OnRemoved(object sender, WFSocket from)
    {
        if (sender is not WFDraggableObject food) return;
        food.OnRemovedFromSocket -= Food_OnRemoved;
        Socket_OnRemovedObject(this, food);
    }

    void BeforeSave()
    {
        foreach (var steam in psList) steam.Live()?.RemoveNow();
        psList.Clear();
    }
}

namespace Wrenfold.Extensions;

/// <summary>
/// A thing that others of its kind can be laid upon, such as folded clothes. The lowest of a pile owns it: the others hang
/// below its pictures, without physics of their own, and the top one can be taken by a handle that covers it.
/// </summary>
public sealed class WFEStackable : WFInteractive
{
    const string HolderName = "Stack";
    const int MemberOrder = 1000, HandleOrder = 32767;
    const float LeastCheckDistance = 0.1f;

    /// <summary>It joined, or left, a pile.</summary>
    public event Delegate? OnStack, OnUnstack;

    /// <summary>The lowest of the pile in which that happened.</summary>
    public event Delegate? OnStackParent, OnUnstackParent;

    /// <summary>Its kind: only equal ones lie on each other.</summary>
    public string ID = "";
    public bool canStack = true, canStackOnTopOfThis = true;

    /// <summary>Whoever takes the lowest out of play takes the whole pile.</summary>
    public bool unstackWhenDestroyed;

    /// <summary>How many lie in one pile, the lowest included; negative for any number.</summary>
    public int stackLimit = -1;
    public SoundClip? stackingSound;

    /// <summary>Each lies right on the one below, whatever their sizes, instead of a fixed step higher.</summary>
    public bool precisePlacement;
    public float stackHeightOffset = 0.3f, stackDepthOffset = -0.01f;

    /// <summary>How far beside a pile it may be let go.</summary>
    public float stackCheckDistance = LeastCheckDistance;

    /// <summary>Its tint while it is held where it would join a pile.</summary>
    public Color selectedColor = Color.Green;

    /// <summary>What lies on this one, from below.</summary>
    [Unsaved] public List<WFEStackable> stack = [];

    /// <summary>The lowest of the pile in which it lies, or would lie if it was let go now.</summary>
    WFEStackable? stackParent;

    /// <summary>A thing that is pulled off belongs to the surface of the pile.</summary>
    public bool overrideReparenting;

    WFDraggableObject? draggable;
    BoxCollider? unstackCollider;
    PhysicsBody? unstackRigidBody;
    SceneObject? stackHolder;
    SpriteDisplay[] spriteRenderers = [];
    Color[] spriteColors = [];
    readonly Hold innerSockets = new();
    bool isSelected;

    WFDraggableObject Thing => draggable!;

    WFEStackable First => stackParent.Live() ?? this;

    /// <summary>On somebody else, and not only held over a pile.</summary>
    bool LiesInPile => First != this && First.stack.Contains(this);

    /// <summary>With something on it, or in a place for a single one, it makes no pile.</summary>
    internal void DecideStacking() =>
        canStack = Object.First<WFEDisableStackable>() is not { IsLaden: true } && Thing.CurrentSocketParent?.Object.Has<WFEStackSocket>() != true;

    public WFEStackable? GetStackParent() => stackParent.Live();

    /// <summary>Names the pile that <see cref="AddToStack"/> joins.</summary>
    public void SetStackParent(WFEStackable? parent) => stackParent = parent;

    protected override void Created()
    {
        base.Created();
        if (ID == "") Refuse("You need to give your stackable a unique ID string: ");
        else if (Object.First<WFDraggableObject>() is not { } thing) Refuse("You need to have a WFDraggableObject on your item to mark it as stackable : ");
        else if (Object.FirstBelow<WFSprites>(inactiveToo: true) is not { } sprites) Refuse("WFEStackable missing WFSprites on ");
        else
        {
            draggable = thing;
            stackCheckDistance = MathF.Max(stackCheckDistance, LeastCheckDistance);
            MakeHandle(sprites.Object);
            SocketFilter.Refuse(this, thing, ShouldIgnoreSocket);
            Things.Hear(this, thing, gone: LeavePlay);
            spriteRenderers = [.. Object.AllBelow<SpriteDisplay>(inactiveToo: true)];
            spriteColors = Array.ConvertAll(spriteRenderers, static picture => picture.Color);
        }
    }

    void Refuse(string why)
    {
        WFCDebugLogDisplayer.OwnPrinterError(why + Name, this);
        Enabled = false;
    }

    void MakeHandle(SceneObject pictures)
    {
        var holder = pictures.Transform.Child(HolderName)?.Object;
        if (holder.Live() == null)
        {
            holder = new SceneObject(HolderName, pictures) { Layer = Layers.Number("L_INTERACTIVE") };
            holder.Transform.LocalPosition = new(0, 0, -0.1f);
        }
        stackHolder = holder;
        unstackRigidBody = holder!.FirstOrAdd<PhysicsBody>();
        (unstackRigidBody.Kind, unstackRigidBody.Simulated) = (BodyKind.Kinematic, false);
        unstackCollider = holder.FirstOrAdd<BoxCollider>();
        (unstackCollider.IsTrigger, unstackCollider.Enabled) = (true, false);
        var unstacker = holder.FirstOrAdd<WFClickableObject>();
        unstacker.actAsBackground = false;
        (unstacker.SortingGroup.SortingLayer, unstacker.SortingGroup.SortingOrder) = (SortingLayer.S_INTERACTIVE, HandleOrder);
        Touches.Hear(this, unstacker, down: OnUnstackDown);
    }

    protected override void Started()
    {
        if (draggable.Live() == null) return;
        SaveCare.Of(this).Settle(() => Select(false));
        foreach (var given in stack.ToArray())
        {
            if (given.Live() is not { draggable: { } thing, stackParent: null } member || member == this) continue;
            thing.Physics.Kinematic = true;
            member.stackParent = this;
            member.AddToStack(false, false);
        }
        if (stackHolder!.FirstBelow<WFEStackable>() == null) return;
        Parent_RefreshStack();
        // What lay behind a closed door has no board under it yet, and stays.
        if (!Thing.Physics.Kinematic) WFGameManager.Instance?.Run(SetStackParentDyanmic());
    }

    /// <summary>A pile that is new, or hung in the air when the game was closed, falls with all that lies on it.</summary>
    Steps SetStackParentDyanmic()
    {
        yield return 0.5f;
        if (this.Live() != null && stack.Count > 0 && Object.Parent?.FirstAbove<WFSocket>() == null) Thing.Physics.Kinematic = false;
    }

    /// <summary>Taken out of play it leaves its pile, or takes it along.</summary>
    void LeavePlay(object sender)
    {
        if (LiesInPile) UnStack(this);
        if (!unstackWhenDestroyed) return;
        foreach (var member in stack.ToArray()) member.Thing.DestroyMe();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Select(false);
        // For a moment after it was let go, a finger can take it without the handle of its pile.
        if (!LiesInPile) return;
        SetAsChild(false, false, false);
        First.Parent_RefreshStack();
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        Select(false);
        // What is only lifted goes back to where it lay.
        stackParent = Thing.HasMovedOn ? StackablesTouching() : null;
        if (stackParent.Live() != null) Select(true);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Object.IsShown && stackParent.Live() != null) WFGameManager.Instance?.Run(IE_OnPointerUp());
    }

    /// <summary>A frame later, when the release has put it down. By then its fall may have brought it there, or a finger has it again.</summary>
    Steps IE_OnPointerUp()
    {
        yield return Wait.Frame;
        if (this.Live() != null && !Thing.IsMoving && !LiesInPile) AddToStack(true, true);
    }

    /// <summary>It falls onto a pile, and past those that lie higher.</summary>
    protected override void OnAir(object sender)
    {
        if (StackablesTouching() is not { } pile || WorldPositionY <= pile.GetLastMember().WorldPositionY) return;
        stackParent = pile;
        AddToStack(true, true);
    }

    /// <summary>Let go above that thing, it comes to lie on it, and hides nothing.</summary>
    internal bool FallsOnto(WFDraggableObject thing) => canStack && Enabled && thing.Object.First<WFEStackable>() is { } pile
        && MathF.Abs(pile.WorldPositionX - WorldPositionX) <= stackCheckDistance && WorldPositionY > pile.GetLastMember().WorldPositionY && CheckStackability(pile, null);

    /// <summary>Back at its first place, it lies on top of what is there.</summary>
    internal bool JoinPileBelow()
    {
        if (!canStack || Thing.HaveASocketParent() || stackParent.Live() != null) return false;
        stackParent = PileHere();
        return AddToStack(true, false) != null;
    }

    /// <summary>The lowest of the pile that stands where it is, and that it may join.</summary>
    internal WFEStackable? PileHere() =>
        Scenes.All<WFEStackable>().Find(other => other != this && other.stackParent.Live() == null && other.Thing.Sprites is { Object.IsShown: true }
            && MathF.Abs(other.WorldPositionX - WorldPositionX) <= stackCheckDistance
            && WorldPositionY > other.WorldPositionY - LeastCheckDistance && WorldPositionY < other.GetLastMember().WorldPositionY + LeastCheckDistance
            && CheckStackability(other, null));

    /// <summary>The lowest of the pile under it, if it may join that.</summary>
    WFEStackable? StackablesTouching()
    {
        if (!canStack || !Enabled) return null;
        // The handle of a pile hangs below the pictures of the lowest.
        var input = Thing.Physics.IsOverIInput(WorldPosition);
        var under = input as WFDraggableObject ?? (input as WFClickableObject)?.Transform.Parent?.Parent?.Object.First<WFDraggableObject>();
        if (under?.Object.First<WFEStackable>() is not { } target || target == this || MathF.Abs(target.WorldPositionX - WorldPositionX) > stackCheckDistance) return null;
        target = target.First;
        // From the board below nothing jumps up onto it.
        if (WorldPositionY < target.WorldPositionY) return null;
        // What lies on the next board is only larger to the touch.
        return Thing.Physics.MeetsInSight(target.GetLastMember().Thing.Physics) && CheckStackability(target, null) ? target : null;
    }

    bool CheckStackability(WFEStackable target, WFSocket? socket)
    {
        if (target.ID != ID || !target.Enabled || target.draggable.Live() is not { IsMoving: false, IsFalling: false }) return false;
        var top = target.GetLastMember();
        return top.canStackOnTopOfThis && top.Thing.Sprites?.Object.FirstBelow<WFDraggableObject>() == null
            && CheckIfFitsIntoSocket(target, socket) && target.CheckStackLimit(stack.Count);
    }

    /// <param name="mystack">How many lie on the one that wants to join.</param>
    public bool CheckStackLimit(int mystack) => canStack && (stackLimit < 0 || stackLimit >= mystack + stack.Count + 2);

    public WFEStackable GetLastMember() => stack.Count > 0 ? stack[^1] : this;

    /// <summary>Whether the socket of a pile still holds it when this one lies on it as well.</summary>
    bool CheckIfFitsIntoSocket(WFEStackable pile, WFSocket? socket)
    {
        socket ??= pile.Thing.CurrentSocketParent;
        if (socket is not { RemoveIfDraggableIsBigger: true }) return true;
        var bounds = WFUtilities.CalculateBoundsFromRenderers(pile.Object);
        if (pile != this) bounds.height += WFUtilities.CalculateBoundsFromRenderers(Object).height - stackHeightOffset;
        return socket.IsFitting(Box.Around(bounds.center.At(0), new(bounds.width, bounds.height, 0)));
    }

    bool ShouldIgnoreSocket(WFSocket socket) => stackParent.Live() != null || !CheckIfFitsIntoSocket(this, socket);

    /// <summary>Joins the pile of another one, silently; <see cref="CustomMoveToPlace"/> then lays it there.</summary>
    /// <returns>The lowest of that pile, or nothing when it does not fit.</returns>
    public WFEStackable? AddToStackParent(WFEStackable? parent, WFSocket? socket)
    {
        if (parent.Live()?.First is not { } lowest || !CheckStackability(lowest, socket)) return null;
        stackParent = lowest;
        return AddToStack(false, false);
    }

    public void CustomMoveToPlace()
    {
        if (stackParent.Live() is { } lowest) Transform.LocalPosition = PlaceOn(lowest, lowest.GetLastMember(), lowest.stack.Count + 1, this);
    }

    /// <summary>Joins the pile over which it is, with all that lies on it.</summary>
    public WFEStackable? AddToStack(bool refresh, bool playSound)
    {
        Select(false);
        if (stackParent.Live() is not { } lowest || lowest.Thing is { IsMoving: true } or { IsFalling: true }) return null;
        Thing.StopMoving();
        Thing.CurrentPlacementParent = null;
        WFUtilities.SetParent(Object, lowest.stackHolder);
        foreach (var member in stack) WFUtilities.SetParent(member.Object, lowest.stackHolder);
        if (stack.Count > 0) Parent_RefreshStack();
        lowest.Parent_AddToStack(this, refresh);
        if (!playSound) return lowest;
        if (stackingSound.Live() != null) WFSoundManager.Instance?.Play(stackingSound, 1, is3D: true, target: Transform);
        else WFSoundManager.Instance?.Play(Thing.dropSound, 1);
        return lowest;
    }

    public void Parent_AddToStack(WFEStackable stackable, bool refresh)
    {
        if (refresh) Parent_RefreshStack();
        stackable.OnStack?.Invoke(stackable);
        OnStackParent?.Invoke(this);
    }

    /// <summary>Takes one out of the pile in which it lies.</summary>
    /// <returns>What lay in the pile before.</returns>
    public List<WFEStackable> UnStack(WFEStackable stackable)
    {
        var lowest = stackable.First;
        var before = lowest.stack;
        WFUtilities.SetParent(stackable.Object, lowest.Object.Parent);
        stackable.stackParent = null;
        stackable.SetAsChild(false, false, false);
        stackable.SetSubRigidBodies(true);
        stackable.OnUnstack?.Invoke(stackable);
        lowest.OnUnstackParent?.Invoke(lowest);
        lowest.Parent_RefreshStack();
        return before;
    }

    /// <summary>The finger that pulls at the handle takes the top one.</summary>
    public void OnUnstackDown(object sender, Vector2 position)
    {
        if (stack.Count > 0)
        {
            var top = stack[^1];
            top.SetAsChild(false, false, false);
            top.Thing.IgnoreThisTap();
            top.Active = true;
            // A pile in a hand is drawn larger, and what comes off it must not stay so.
            if (Thing.Sprites is { } pictures) top.Thing.Scale /= pictures.Scale;
            if (sender is WFClickableObject handle) WFCameraManager.Instance?.SetDraggable(handle, top.Thing, position);
            if (overrideReparenting) WFUtilities.SetParent(top.Object, Object.Parent);
            top.SetSubRigidBodies(true);
        }
        Parent_RefreshStack();
    }

    /// <summary>Notes who lies on this one, and lays them out.</summary>
    public void Parent_RefreshStack()
    {
        stack = stackHolder!.AllBelow<WFEStackable>();
        foreach (var member in stack) member.stackParent = this;
        unstackRigidBody!.Simulated = unstackCollider!.Enabled = false;
        Thing.ResetTransScaleAndRotationToDefault();
        SetSubRigidBodies(stack.Count == 0);
        if (stack.Count > 0 && Enabled) WFGameManager.Instance?.Run(CR_Parent_RefreshStack());
    }

    Steps CR_Parent_RefreshStack()
    {
        yield return Wait.EndOfFrame;
        if (this.Live() == null || stack.Exists(static member => member.Live() == null) || stack.Count == 0) yield break;
        SetAsChild(false, true, true);
        for (var i = 0; i < stack.Count; i++)
        {
            var member = stack[i];
            // What it fell past may have caught it once more.
            if (member.Object.Parent != stackHolder) WFUtilities.SetParent(member.Object, stackHolder);
            member.Transform.LocalPosition = PlaceOn(this, i == 0 ? this : stack[i - 1], i + 1, precisePlacement ? member : this);
            member.Thing.UpdateSorting(MemberOrder + (int)MathF.Floor(stackDepthOffset * i * -1000), SpriteLayer.S_INTERACTIVE);
            member.Thing.ResetTransScaleAndRotationToDefault();
            member.SetAsChild(true, false, false);
            member.SetSubRigidBodies(i == stack.Count - 1);
        }
        if (stack[^1].Thing.Physics.DraggableCollider is not { } touched) yield break;
        unstackCollider!.Offset = stack[^1].LocalPosition + touched.Offset;
        unstackCollider.Size = touched.Bounds.Size.Flat();
    }

    /// <param name="below">On which it lies.</param>
    /// <param name="number">Which it is, counted from the lowest.</param>
    /// <param name="steps">Whose offsets count.</param>
    static Vector3 PlaceOn(WFEStackable lowest, WFEStackable below, int number, WFEStackable steps)
    {
        if (!steps.precisePlacement) return new(0, steps.stackHeightOffset * number, steps.stackDepthOffset * number);
        var physics = steps.Thing.Physics;
        var foot = lowest.Transform.ToLocal(below.Thing.Physics.getLowestPoint()).Y + physics.WorldPositionY - physics.getLowestPoint().Y;
        return new(0, foot + (below.Thing.Physics.DraggableCollider?.Bounds.Size.Y ?? 0) + steps.stackHeightOffset, 0);
    }

    /// <summary>In a pile it has no physics of its own; the lowest rests where it lies and offers the handle.</summary>
    public void SetAsChild(bool active, bool enableUnstack, bool checkParentForKinematic)
    {
        var above = Object.Parent;
        var rests = checkParentForKinematic && (above?.FirstAbove<WFPlacementCollider>() != null || above?.FirstAbove<WFSocket>() != null);
        // The lowest may be in a hand, or still on its way down.
        if (active || Thing is { IsMoving: false, IsFalling: false }) (Thing.Physics.Simulated, Thing.Physics.Kinematic) = (!active, rests);
        unstackCollider!.Enabled = enableUnstack;
        unstackRigidBody!.Simulated = !active;
    }

    /// <summary>What has places for other things offers them only on top of a pile.</summary>
    public void SetSubRigidBodies(bool enable)
    {
        innerSockets.Release();
        if (enable) return;
        foreach (var socket in Object.AllBelow<WFSocket>())
            if (socket.Object.FirstAbove<WFEStackable>() == this && socket.Object.First<PhysicsBody>() is { } body) innerSockets.Take(body);
    }

    /// <summary>How faint it is at the moment is left to what fades it.</summary>
    void Select(bool on)
    {
        if (on == isSelected) return;
        isSelected = on;
        if (on) spriteColors = Array.ConvertAll(spriteRenderers, static picture => picture.Live() is { } seen ? seen.Color : default);
        for (var i = 0; i < spriteRenderers.Length; i++)
            if (spriteRenderers[i].Live() is { } picture) picture.Color = (on ? selectedColor : spriteColors[i]) with { A = picture.Color.A };
        foreach (var member in stack) member.Select(on);
    }
}

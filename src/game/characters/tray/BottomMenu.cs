namespace Wrenfold.Extensions;

/// <summary>
/// The tray below the world, where people and pets wait while they are out of play, sorted into groups of which one
/// shows. This file holds who is in it; the others of this class place them side by side, and bring the tray into view.
/// </summary>
public sealed partial class BottomMenu : SceneSingleton<BottomMenu>
{
    /// <summary>The group of nobody: whoever a child drops while it shows is gone.</summary>
    public const string DeletionGroup = "DELETE";

    /// <summary>Where those wait whose group does not show.</summary>
    public Vector3 hidePosition = new(-999, -100, 0);

    /// <summary>How far apart they stand.</summary>
    public float spaceBetwenObjects = 2;

    string currentMenuGroup = "none";
    readonly Dictionary<string, List<SceneObject>> menuObjects = [];
    readonly Dictionary<SceneObject, List<WFPhysics>> disabledPhysicsList = [];

    public string CurrentMenuGroup { get => currentMenuGroup; set => currentMenuGroup = value; }

    public string GetActiveGroup() => currentMenuGroup;

    public Dictionary<string, List<SceneObject>> GetMenuData() => menuObjects;

    public void AddMenuGroup(string group) => menuObjects.TryAdd(group, []);

    public bool ContainsObject(string group, SceneObject obj) => FindGroup(group, obj) != null;

    public bool ContainsObjectSlowCheck(SceneObject obj) => FindGroup(null, obj) != null;

    /// <summary>The list that holds it: that of the group, else any.</summary>
    List<SceneObject>? FindGroup(string? group, SceneObject obj)
    {
        if (group != null && menuObjects.TryGetValue(group, out var own) && own.Contains(obj)) return own;
        foreach (var members in menuObjects.Values)
            if (members.Contains(obj)) return members;
        return null;
    }

    /// <param name="group">Empty for the one that shows.</param>
    /// <param name="toClosest">Beside whoever is nearest, else at the left end.</param>
    /// <param name="snap">At once, else it walks to its place.</param>
    public void AddObjectToMenu(string group, SceneObject obj, bool toClosest, bool snap)
    {
        if (string.IsNullOrEmpty(group)) group = currentMenuGroup;
        // Only what is dropped there is asked into this group, and the gap under a held person, which stays.
        if (group == DeletionGroup && isVisible && !obj.NeverSaved)
        {
            LetDownCarried(obj);
            WFSharing.SendAway(obj);
            obj.Remove();
            return;
        }
        AddToGroupInternal(obj, group);
        if (group != currentMenuGroup)
        {
            SendAway(obj);
            return;
        }
        AddObjectToCurrentMenu(obj, toClosest, snap);
        if (isVisible) EnableDisableMenuItemPhysics(obj, false);
    }

    /// <summary>Whoever is carried by somebody who goes stays, and what they held goes home.</summary>
    static void LetDownCarried(SceneObject carrier)
    {
        foreach (var carried in carrier.AllBelow<Creature>(inactiveToo: true))
            if (carried.Object != carrier) carried.ForceAddToMenu(false, true, false);
        foreach (var hand in carrier.First<WFECharacterController>()?.socketData.Hands ?? []) hand.DestroyAll();
    }

    public void AddToGroupInternal(SceneObject go, string group)
    {
        AddMenuGroup(group);
        if (!menuObjects[group].Contains(go)) menuObjects[group].Add(go);
    }

    void SendAway(SceneObject obj)
    {
        WFUtilities.FreeTransform(obj);
        obj.Transform.Position = hidePosition;
    }

    /// <summary>Takes it out, and says whether it was there. What it holds falls and collides again.</summary>
    public bool RemoveIfInMenu(string group, SceneObject obj)
    {
        EnableDisableMenuItemPhysics(obj, true);
        return FindGroup(group, obj)?.Remove(obj) == true;
    }

    public void RemoveObjectFromMenu(string group, SceneObject obj) => RemoveIfInMenu(group, obj);

    public void SetActiveMenuGroup(string group)
    {
        if (group == currentMenuGroup) return;
        currentMenuGroup = group;
        RebuildMenu();
    }

    /// <summary>Sorts everybody into the right group and fills the row with the one that shows.</summary>
    public void RebuildMenu()
    {
        var everybody = menuObjects.Values.SelectMany(static members => members).ToList();
        foreach (var members in menuObjects.Values) members.Clear();
        foreach (var one in everybody)
            if (one.Live() != null) AddToGroupInternal(one, one.First<IMenuLayoutElement>()?.GetGroupString() ?? currentMenuGroup);
        while (Row.Children.Count > 0) SendAway(Row.Children[0].Object);

        ShowGround();
        AddMenuGroup(currentMenuGroup);
        foreach (var member in menuObjects[currentMenuGroup])
        {
            AddObjectToCurrentMenu(member, false, true);
            if (member.First<WFDraggableObject>() is { } draggable)
            {
                draggable.UpdateSorting(ShownOrder, SpriteLayer.S_DRAGGABLE);
                draggable.Physics.Simulated = true;
                draggable.Physics.Kinematic = true;
            }
            EnableDisableMenuItemPhysics(member, false);
        }
        PlaceAll();
    }

    /// <summary>What a person holds rests while its holder waits here.</summary>
    public void EnableDisableMenuItemPhysics(SceneObject go, bool enable)
    {
        if (go.NeverSaved) return;
        if (enable)
        {
            if (!disabledPhysicsList.Remove(go, out var resting)) return;
            foreach (var physics in resting)
                if (physics.Live() is { } awake) awake.Simulated = true;
            return;
        }
        if (disabledPhysicsList.ContainsKey(go)) return;
        var held = go.AllBelow<WFPhysics>();
        held.RemoveAll(physics => physics.Object == go || !physics.Simulated);
        foreach (var physics in held) physics.Simulated = false;
        disabledPhysicsList[go] = held;
    }
}

namespace Wrenfold.Extensions;

/// <summary>A place, such as a bath, in which people have no hats, bags or shoes.</summary>
public sealed class WFESocketContentManager : WFBehaviour
{
    [Flags]
    public enum HideTag
    {
        CharacterGloves = 1, CharacterHair = 2, CharacterWig = 4, CharacterHat = 8, CharacterItems = 16,
        CharacterAccessory = 32, CharacterGlasses = 64, CharacterMask = 128, CharacterShoes = 256,
    }

    public HideTag hideTags;

    /// <summary>They drop the things instead of having them hidden.</summary>
    public bool discard;
    WFSocket? socket;
    readonly WatchedPerson character;

    public WFESocketContentManager() => character = new(OnCharacterMenuEnter, OnCharacterMenuExit);

    protected override void Started()
    {
        if (!Fill(out socket))
        {
            Enabled = false;
            return;
        }
        socket.OnReceivedObject += OnSocketReceive;
        socket.OnRemovedObject += OnSocketRemove;
        WFSharing.onBeforeSave += BeforeSave;
        WFSharing.onAfterSave += AfterSave;
        if (socket.FirstChild is { } seated) OnSocketReceive(socket, seated);
    }

    protected override void Removed()
    {
        WFSharing.onBeforeSave -= BeforeSave;
        WFSharing.onAfterSave -= AfterSave;
        if (socket.Live() is { } place)
        {
            place.OnReceivedObject -= OnSocketReceive;
            place.OnRemovedObject -= OnSocketRemove;
        }
        character.Person = null;
    }

    public void OnSocketReceive(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is not { } person) return;
        character.Person = person;
        ShowHideObjects(false);
    }

    public void OnSocketRemove(object sender, WFDraggableObject draggable)
    {
        ShowHideObjects(true);
        character.Person = null;
    }

    void OnCharacterMenuEnter(object sender)
    {
        if (!discard) ShowHideObjects(true);
    }

    void OnCharacterMenuExit(object sender)
    {
        if (character.Person?.DraggableObject is { } person && socket!.DraggablesList.Contains(person)) ShowHideObjects(false);
    }

    /// <summary>The saved world has everything shown.</summary>
    void BeforeSave() => ShowHideObjects(true);

    void AfterSave() => ShowHideObjects(false);

    public void ShowHideObjects(bool show)
    {
        if (character.Person is { } person) WornItems.Show(person, (int)hideTags, person.socketData.shoes, show, discard);
    }
}

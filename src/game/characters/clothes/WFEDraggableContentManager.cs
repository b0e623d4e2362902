/*
 * Hides the kinds of worn things named in hideTags while this one sits in a socket listed in
 * socketTags, and shows them again when it leaves. The person found on receiving is kept in the
 * watched character, and every showing or hiding goes through ShowHideObjects, which needs that
 * person.
 */
namespace Wrenfold.Extensions;

/// <summary>Something to wear that leaves no room for other things.</summary>
public sealed class WFEDraggableContentManager : Behaviour
{
    [Flags]
    public enum HideTag
    {
        /// <summary>
        /// Each kind is one bit, so kinds add up: hat and mask together are 8 + 128 = 136, the
        /// number handed on to WornItems.Show.
        /// </summary>
        CharacterGloves = 1, CharacterHair = 2, CharacterWig = 4, CharacterHat = 8, CharacterItems = 16,
        CharacterAccessory = 32, CharacterGlasses = 64, CharacterMask = 128, CharacterMouth = 256,
    }

    public HideTag hideTags;

    /// <summary>The slots in which it hides the others.</summary>
    public List<WFTagsDefinitions.SensitiveType> socketTags = [];

    /// <summary>In the tray the wearer has everything.</summary>
    public bool showHiddenObjectsInMenu;
    readonly WatchedPerson character;

    public WFEDraggableContentManager() => character = new(OnCharacterMenuEnter, OnCharacterMenuExit);

    protected override void Started()
    {
        if (Object.First<WFDraggableObject>() is not { } thing)
        {
            Enabled = false;
            return;
        }
        Things.Hear(this, thing, come: OnSocketReceive, leave: OnRemovedFromSocket);
        // What is worn from the start was put on before anybody listened.
        if (thing.CurrentSocketParent is { } socket) OnSocketReceive(this, socket);
    }

    protected override void Removed() => character.Person = null;

    public void OnSocketReceive(object sender, WFSocket socket)
    {
        // The person is looked for above this object, so it must already hang below them, or
        // nothing gets hidden.
        if (!socketTags.Contains(socket.socketTag) || Object.FirstAbove<WFECharacterController>() is not { } person) return;
        character.Person = person;
        ShowHideObjects(false);
    }

    public void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (!socketTags.Contains(socket.socketTag)) return;
        // Showing comes first, since without a person ShowHideObjects does nothing.
        ShowHideObjects(true);
        character.Person = null;
    }

    void OnCharacterMenuEnter(object sender) => ShowHideObjects(showHiddenObjectsInMenu);

    void OnCharacterMenuExit(object sender) => ShowHideObjects(false);

    public void ShowHideObjects(bool show)
    {
        if (character.Person is { } person) WornItems.Show(this, person, (int)hideTags, person.socketData.mouth, show);
    }
}

/*
 * Hides chosen kinds of worn things on the characters seated in one socket, and shows them again
 * when they leave or this component is removed. The socket's events keep the list people, and each
 * change goes through ShowHide to WornItems. Saving, and a character's turning invisible, lift the
 * hiding for a while.
 */
namespace Wrenfold.Extensions;

/// <summary>A place, such as a bath, in which people have no hats, bags or shoes.</summary>
public sealed class WFESocketContentManager : WFBehaviour
{
    [Flags]
    public enum HideTag
    {
        /// <summary>
        /// Passed on as a plain int, so the numbers must match the constants in WornItems. There
        /// 256 is Mask &lt;&lt; 1, the bit that stands for whatever the caller hands over, here the
        /// shoes.
        /// </summary>
        CharacterGloves = 1, CharacterHair = 2, CharacterWig = 4, CharacterHat = 8, CharacterItems = 16,
        CharacterAccessory = 32, CharacterGlasses = 64, CharacterMask = 128, CharacterShoes = 256,
    }

    public HideTag hideTags;

    /// <summary>They drop the things instead of having them hidden.</summary>
    public bool discard;
    WFSocket? socket;
    readonly List<WFECharacterController> people = [];

    protected override void Started()
    {
        if (!Fill(out socket))
        {
            Enabled = false;
            return;
        }
        Sockets.Hear(this, socket, OnSocketReceive, OnSocketRemove);
        SaveCare.Of(this).Settle(BeforeSave).Resume(AfterSave);
        // Takes in whoever sat here before the events were heard. Somebody reported twice is
        // listed and subscribed only once.
        foreach (var seated in socket.DraggablesList) OnSocketReceive(socket, seated);
    }

    /// <summary>
    /// Leave shortens the list itself, so this loop takes the last one until none is left.
    /// </summary>
    protected override void Removed()
    {
        while (people.Count > 0) Leave(people[^1]);
    }

    public void OnSocketReceive(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is not { } person || people.Contains(person)) return;
        people.Add(person);
        person.OnBecameInvisible += OnCharacterMenuEnter;
        person.OnBecameVisible += OnCharacterMenuExit;
        ShowHide(person, false);
    }

    public void OnSocketRemove(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is { } person && people.Contains(person)) Leave(person);
    }

    void Leave(WFECharacterController person)
    {
        people.Remove(person);
        person.OnBecameInvisible -= OnCharacterMenuEnter;
        person.OnBecameVisible -= OnCharacterMenuExit;
        ShowHide(person, true);
    }

    void OnCharacterMenuEnter(object sender)
    {
        // WornItems empties the slots under discard even when asked to show, so that call must not
        // be made here.
        if (!discard) ShowHide((WFECharacterController)sender, true);
    }

    void OnCharacterMenuExit(object sender)
    {
        var person = (WFECharacterController)sender;
        // Asks the socket and not people, so that somebody who sits there no longer is not hidden
        // again.
        if (socket!.DraggablesList.Contains(person.DraggableObject)) ShowHide(person, false);
    }

    /// <summary>The saved world has everything shown.</summary>
    void BeforeSave() => ShowHideObjects(true);

    void AfterSave() => ShowHideObjects(false);

    public void ShowHideObjects(bool show)
    {
        foreach (var person in people) ShowHide(person, show);
    }

    void ShowHide(WFECharacterController person, bool show)
    {
        if (person.Live() != null) WornItems.Show(this, person, (int)hideTags, person.socketData.shoes, show, discard);
    }
}

namespace Wrenfold.Extensions;

/// <summary>A seat in the dark: whoever sits there takes on its material, and nothing can be taken from them.</summary>
public class WFEShadingCharacters : WFBehaviour
{
    public Material? shader;
    Material? originalShader;
    WFSocket? sitSocket;
    readonly WatchedPerson sitter;
    readonly Hold worn = new();

    public WFEShadingCharacters() => sitter = new(ShowAsBefore, ShowInShade);

    protected override void Started()
    {
        if (!Fill(out sitSocket)) return;
        Sockets.Hear(this, sitSocket, Received, Left);
        SaveCare.Of(this).Settle(ShowAsBefore).Resume(ShowInShade);
        if (sitSocket.FirstChild is { } sitting) Received(sitSocket, sitting);
    }

    protected override void Removed() => Release();

    void Received(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is not { } character || character == sitter.Person) return;
        Release();
        sitter.Person = character;
        originalShader = character.Object.FirstBelow<SpriteDisplay>()?.SharedMaterial;
        foreach (var thing in character.Object.AllBelow<WFDraggableObject>())
            if (thing != draggable) worn.Take(thing);
        foreach (var slot in character.socketData.Slots)
        {
            slot.OnReceivedObject += PutOn;
            slot.OnRemovedObject += TakenOff;
        }
        Freeze(character, worn);
        ShowInShade();
    }

    /// <summary>What else of them cannot be used while they sit.</summary>
    protected virtual void Freeze(WFECharacterController character, Hold held) { }

    /// <summary>A hat that they are given there is as dark as they are.</summary>
    void PutOn(object sender, WFDraggableObject thing)
    {
        if (sitter.Person?.IsAway == false) ShowInShade();
    }

    /// <summary>A hat that a new one has pushed off would stay dark, and out of reach.</summary>
    void TakenOff(object sender, WFDraggableObject thing)
    {
        foreach (var part in thing.Object.AllBelow<WFDraggableObject>()) worn.Release(part);
        Change(thing.Object, shader, originalShader);
    }

    void Left(object sender, WFDraggableObject draggable)
    {
        if (sitter.Person?.Object == draggable.Object) Release();
    }

    void Release()
    {
        worn.Release();
        ShowAsBefore();
        foreach (var slot in sitter.Person?.socketData.Slots ?? [])
        {
            slot.OnReceivedObject -= PutOn;
            slot.OnRemovedObject -= TakenOff;
        }
        sitter.Person = null;
    }

    void ShowInShade(object sender) => ShowInShade();

    void ShowAsBefore(object sender) => ShowAsBefore();

    void ShowInShade() => Change(sitter.Person?.Object, originalShader, shader);

    /// <summary>Also in every save: who is brought back elsewhere sits in the light.</summary>
    void ShowAsBefore() => Change(sitter.Person?.Object, shader, originalShader);

    /// <summary>The face keeps its look, and so does what has a material of its own, such as the juice in a glass.</summary>
    static void Change(SceneObject? body, Material? from, Material? to)
    {
        if (body.Live() is not { } dressed) return;
        foreach (var display in dressed.AllBelow<SpriteDisplay>(inactiveToo: true))
            if (display.SharedMaterial == from && display.Object.FirstAbove<WFEEmotions>() == null) display.SharedMaterial = to;
    }
}

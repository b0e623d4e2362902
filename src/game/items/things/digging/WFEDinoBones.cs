namespace Wrenfold.Extensions;

/// <summary>A bone of a dinosaur. It lies in the mud and is dirty; brush and water clean it, picture by picture.</summary>
public sealed class WFEDinoBones : WFInteractive
{
    /// <summary>It was picked up since it lay in the mud.</summary>
    public bool hasBeenMoved;
    public WFTagsDefinitions.SensitiveType mudTag = new(), washingTag = new();

    /// <summary>The last one is clean.</summary>
    public Sprite[] states = [];

    /// <summary>Seconds in the water for each picture.</summary>
    public float changingSpeed = 0.5f;
    public int curr;
    public bool hasBeenWashed;

    readonly OneRun washing;

    public WFEDinoBones() => washing = new(this);

    public Sprite Clean => states[^1];

    bool IsClean => curr == states.Length - 1;

    protected override void Created()
    {
        base.Created();
        var draggable = GetObject<WFDraggableObject>()!;
        SocketFilter.Refuse(this, draggable, HasNotBeenWashed);
        Things.Hear(this, draggable, gone: DraggableDestroy);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => hasBeenMoved = true;

    /// <summary>What is put back into the mud is dirty again, so that the dig never ends.</summary>
    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!socket.HasTag(mudTag)) return;
        if (hasBeenMoved && GetObject<WFDraggableObject>()!.HasMovedOn) BecomeDirty();
        hasBeenMoved = false;
    }

    public void StartWashing() => washing.Start(WashingBones());

    public void StopWashing() => washing.Stop();

    /// <summary>One stroke of a brush. The one after the last picture finishes it.</summary>
    public void CleaningWithBrush()
    {
        if (IsClean) hasBeenWashed = true;
        else SetToState(++curr);
    }

    public void SetToState(int index)
    {
        if (index < states.Length) Object.FirstBelow<SpriteDisplay>(inactiveToo: true)!.Sprite = states[index];
    }

    Steps WashingBones()
    {
        while (!hasBeenWashed)
        {
            yield return changingSpeed;
            CleaningWithBrush();
        }
    }

    /// <summary>What is still dirty stays out of where each bone has a place of its own.</summary>
    bool HasNotBeenWashed(WFSocket socket) => !IsClean && socket.HasTag(washingTag) && socket.Object.FirstBelow<WFSimpleSensitiveTarget>() != null;

    /// <summary>It comes back as dirty as it was.</summary>
    void DraggableDestroy(object sender) => BecomeDirty();

    void BecomeDirty()
    {
        hasBeenWashed = hasBeenMoved = false;
        SetToState(curr = 0);
    }
}

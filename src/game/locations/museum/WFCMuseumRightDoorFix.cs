namespace Wrenfold.Custom;

/// <summary>A door that opens and shuts picture by picture. What hangs on its other door, or on itself, can be reached while this one is open.</summary>
public sealed class WFCMuseumRightDoorFix : WFInteractive
{
    const float StepTime = 0.1f;

    public WFCMuseumRightDoorFix? otherDoor;

    /// <summary>From shut to fully open.</summary>
    public SceneObject[] doorObjects = [];
    public bool isOpen;

    /// <summary>The picture that shows.</summary>
    public int curr;

    readonly OneRun turning;
    readonly WorkLock shut;

    public WFCMuseumRightDoorFix() => (turning, shut) = (new(this), new(this));

    int End => isOpen ? doorObjects.Length - 1 : 0;

    protected override void Started()
    {
        if (!isOpen) Close();
        SaveCare.Of(this).Settle(() =>
        {
            turning.Stop();
            Show(End);
            if (isOpen) shut.Release();
        });
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOpen = !isOpen;
        if (!isOpen) Close();
        turning.Start(Turn());
    }

    Steps Turn()
    {
        while (curr != End)
        {
            yield return StepTime;
            Show(curr + Math.Sign(End - curr));
        }
        if (isOpen) shut.Release();
    }

    void Show(int shown) => new OneShown(doorObjects).Index = curr = shown;

    void Close()
    {
        foreach (var touched in otherDoor!.Object.AllBelow<BoxCollider>())
            if (touched.Object != otherDoor.Object) shut.Take(touched);
    }
}

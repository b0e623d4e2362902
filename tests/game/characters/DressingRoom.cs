namespace Wrenfold.Tests;

/// <summary>A part of the real home where nothing stands but what a test puts there.</summary>
public sealed class DressingRoom : IDisposable
{
    public readonly Stage stage = new();
    public readonly Finger finger;

    public DressingRoom()
    {
        finger = stage.Finger();
        Places.Open(stage);
        WFCameraManager.Instance!.GoToRoom("Aquarium", 0.5f, 0);
        WFCameraManager.Instance.currentRoom!.room!.Transform.Child("things")!.Object.Active = false;
        stage.Frames(30);
        Location.Surface("floor", null, new(Middle.X, 1), 30, "L_FLOOR");
    }

    public static Vector2 Middle => new(786.83f, 3.84f);

    /// <summary>Somebody who stands in the middle.</summary>
    public WFECharacterController Person(string kind = "adult-woman", float aside = 0) => Body(kind, aside).First<WFECharacterController>()!;

    /// <summary>A person, or a dummy.</summary>
    public SceneObject Body(string kind, float aside = 0)
    {
        var body = Resources.Get<Template>("people/" + kind)!.Copy(new Vector3(Middle.X + aside, 1.1f, 0));
        stage.Frames(30);
        return body;
    }

    /// <summary>Something to wear that lies on the floor beside.</summary>
    public WFDraggableObject Thing(string name, float aside = 3)
    {
        var thing = Resources.Get<Template>(name.Contains('/') ? name : "clothes/" + name)!.Copy(new Vector3(Middle.X + aside, 2, 0)).First<WFDraggableObject>()!;
        stage.Frames(30);
        return thing;
    }

    /// <summary>A finger takes it by its middle.</summary>
    public Finger Take(WFDraggableObject thing) => finger.Down(MiddleOf(thing)).Rest(0.3f);

    /// <summary>The same, carries it to a place on a body and lets go.</summary>
    public void PutOn(WFDraggableObject thing, WFSocket place, Vector2 aside = default)
    {
        Take(thing);
        finger.Move(finger.Place + place.WorldPosition + aside - thing.WorldPosition).Rest(0.2f).Up().Rest(0.3f);
    }

    public void Dispose() => stage.Dispose();
}

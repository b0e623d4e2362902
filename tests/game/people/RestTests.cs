/*
 * Carries people of the home to and from the sofa and checks how they sit, also after the room is
 * opened again. Open must come first in a test, because it sets the stage and the finger that the
 * other helpers use. Carry moves a person, and AssertSitting compares the sofa's list with the
 * names expected on it.
 */
namespace Wrenfold.Tests;

/// <summary>People of the home sit down and go to bed.</summary>
public sealed class RestTests : IDisposable
{
    readonly Days days = new();
    Stage stage = null!;
    Finger finger = null!;

    public void Dispose() => days.Dispose();

    void Open(string room, float share = 0.5f)
    {
        stage = days.Open(room, share);
        finger = stage.Finger();
    }

    static WFECharacterController Person(string name) => WFECharacterController.characters.Find(person => person.Name == name)!;

    /// <summary>
    /// The name of the socket is not enough, so its parent must match as well.
    /// </summary>
    static WFSocket Place(string owner, string name) => Scenes.All<WFSocket>().Find(place => place.Name == name && place.Object.Parent?.Name == owner)!;

    /// <summary>Somebody new stands in the middle of the view.</summary>
    WFECharacterController Arrives(string kind)
    {
        var middle = WFCameraBounds.Instance!.WorldPositionX;
        var person = Resources.Get<Template>("people/" + kind)!.Copy(new Vector3(middle, 0.9f, 0)).First<WFECharacterController>()!;
        stage.Frames(10);
        return person;
    }

    /// <summary>A finger takes a person by the middle and lets go when its feet, or its seat, are there.</summary>
    void Carry(WFECharacterController person, Vector2 to)
    {
        var grip = person.DraggableObject.Physics.DraggableCollider!.Bounds.Centre.Flat();
        // The finger holds the middle of the body, so the distance from there to the person's own
        // position is added; that position then ends up at the goal.
        finger.Down(grip).Rest(0.2f).Move(to + grip - person.WorldPosition).Rest(0.2f).Up().Rest(1.5f);
    }

    static void AssertSitting(WFSocket sofa, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            Assert.Equal((CharState.Sitting, sofa), (Person(name).charState, Person(name).DraggableObject.CurrentSocketParent));
        }
        var places = sofa.DraggablesList.Select(static one => one.WorldPositionX).Order().ToList();
        // Nobody but those named may sit there.
        Assert.Equal(names.Length, places.Count);
        // Neighbours, sorted from left to right, sit 1.2 to 1.3 apart, so nobody overlaps and no
        // gap is left.
        for (var i = 1; i < places.Count; i++) Assert.InRange(places[i] - places[i - 1], 1.2f, 1.3f);
    }

    [Fact]
    public void ThreeSitSideBySideAndOneGetsUp()
    {
        Open("LivingRoom", 0.35f);
        var sofa = Place("sofa", "places");
        Carry(Person("little-brother"), sofa.WorldPosition + new Vector2(0.5f, -0.4f));
        AssertSitting(sofa, "grandma", "little-brother", "father");

        Open("LivingRoom", 0.35f);
        // The sofa is looked up again, because the room has been opened anew.
        sofa = Place("sofa", "places");
        AssertSitting(sofa, "grandma", "little-brother", "father");
        // Put down 1.5 below the sofa, she stands, and the other two keep their places.
        Carry(Person("grandma"), sofa.WorldPosition + new Vector2(-1, -1.5f));
        Assert.Equal((CharState.Standing, 2), (Person("grandma").charState, sofa.Count));
    }
}

namespace Wrenfold.Tests;

/// <summary>Whoever waits in the tray can leave for another place, and no finger takes them out of their seat before.</summary>
public sealed class GoneElsewhereTests() : InPlace("")
{
    [Theory]
    [InlineData("home", "Bathroom", "scale/plate", "scale/pointer")]
    [InlineData("grandparents", "OldBath", "scale/plate", "scale/pointer")]
    [InlineData("firestation", "StationBath", "needle-scale/plate", "needle-scale/dial/pointer")]
    [InlineData("firestation", "Dormitory", "station-bunk/upper", "station-bunk/upper-raised")]
    [InlineData("hospital", "AmbulanceDrive", "stretcher/high/sleeper", "high/raised")]
    public void WhereSomebodyWasNobodyIsWeighedOrCovered(string place, string room, string seat, string follows)
    {
        string Look() => $"{The<Transform>(follows).Object.Active} {(int)MathF.Round(The<Transform>(follows).LocalAngles.Z)}";

        Visit(place, room);
        var (empty, person) = (Look(), WFECharacterController.characters.Find(static one => one.bodyType != CharacterBodyType.Baby)!);
        person.PullOutFromMenu();
        Assert.True(The<WFSocket>(seat).Receive(person.DraggableObject));
        stage.Wait(2);
        Assert.NotEqual(empty, Look());

        Visit("mall", "Plaza");
        BringIn(Person(person.Name), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Visit(place, room);
        Assert.Equal(empty, Look());
    }
}

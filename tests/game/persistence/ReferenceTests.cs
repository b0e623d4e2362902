namespace Wrenfold.Tests;

public sealed class ReferenceTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    static WFDraggableObject Known(string name, int id)
    {
        var thing = Location.Thing(name, default);
        thing.Object.Add<WFIdentifier>().ID = id;
        return thing;
    }

    static void Resolve()
    {
        var identities = WFIdentifier.GetIdentifierDictionary();
        RObject.AssignAllObjects(identities);
        RComponent.AssignAllComponents(identities);
        RShareItem.AssignAll(WFShareItem.FindAllShareItems(Scenes.Active));
    }

    [Fact]
    public void ReferencesFindTheNewObjectWithTheOldIdentity()
    {
        var old = Known("cup", 5);
        old.Object.Add<WFShareItem>().shareInformations.objectID = 8;
        RObject thing = old.Object;
        RComponent part = old;
        var travelling = new RShareItem { Target = old.Object.First<WFShareItem>() };
        old.Object.RemoveNow();
        Assert.False(thing.IsAssigned() || part.IsAssigned() || travelling.IsAssigned());
        Assert.Empty(part.GetTargets<Component>());

        var hidden = new SceneObject("hidden") { Active = false };
        var again = Known("cup", 5);
        again.Object.Add<WFShareItem>().shareInformations.objectID = 8;
        WFUtilities.SetParent(again.Object, hidden);
        Known("another cup", 5);
        Resolve();
        Assert.Same(again.Object, thing.Target);
        Assert.Same(again, part.GetTarget<WFDraggableObject>());
        Assert.Same(again.Object, travelling.Target?.Object);
    }

    [Fact]
    public void ThingsWithoutIdentityAreReferredToAsLongAsTheyLast()
    {
        var cup = Known("cup", 5);
        var plain = Location.Thing("plain", default);
        RObject reference = cup.Object;
        reference.Target = plain.Object;
        Assert.Same(cup.Object, reference.Target);
        reference = plain.Object;
        Assert.Same(plain.Object, reference.Target);
        Resolve();
        Assert.Same(plain.Object, reference.Target);
        Assert.False(((RComponent)plain).IsAssigned());
    }

    [Theory]
    [InlineData("A", 1, 0, "A", 1, 0, true)]
    [InlineData("A", 1, 0, "B", 1, 0, false)]
    [InlineData("A", 1, 9, "B", 2, 9, true)]
    [InlineData("A", 1, 9, "A", 1, 0, false)]
    public void TravellersAreKnownByTheirNumbers(string game, int number, int staticNumber, string otherGame, int otherNumber, int otherStaticNumber, bool same) =>
        Assert.Equal(same, new ShareInformation { originGame = game, objectID = number, staticObjectID = staticNumber }
            == new ShareInformation { originGame = otherGame, objectID = otherNumber, staticObjectID = otherStaticNumber });
}

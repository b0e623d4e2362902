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

    /// <summary>Until the end of the frame both are there: the one that stayed behind, and the one that comes home.</summary>
    [Fact]
    public void WhoeverComesBackIsMeantAndNotTheOneThatGivesWay()
    {
        var old = Known("cup", 5);
        old.Object.Add<WFShareItem>();
        RObject thing = old.Object;
        RComponent part = old;
        old.Object.First<WFShareItem>()!.ProperDestroy();
        var again = Known("cup", 5);
        Resolve();
        Assert.Same(again.Object, thing.Target);
        Assert.Same(again, part.GetTarget<WFDraggableObject>());
    }

    /// <summary>Content sets the object alone, and copies of one thing share their number.</summary>
    [Fact]
    public void WhatContentRefersToIsFoundTheNextDay()
    {
        var (cup, copy) = (Known("cup", 5), Known("copy", 5));
        var (thing, part, own) = (new RObject(), new RComponent(), new RObject());
        ClassTable.Of<RObject>().Find("target")!.Set(thing, cup.Object);
        ClassTable.Of<RObject>().Find("target")!.Set(own, copy.Object);
        ClassTable.Of<RComponent>().Find("target")!.Set(part, cup);
        foreach (var reference in (ISerializationCallbacks[])[thing, part, own]) reference.BeforeSerialize();
        cup.Object.RemoveNow();
        Known("cup", 5);
        Resolve();
        Assert.Equal(5, thing.Target?.First<WFIdentifier>()?.ID);
        Assert.Equal(5, part.GetTarget<WFDraggableObject>()?.Object.First<WFIdentifier>()?.ID);
        Assert.Same(copy.Object, own.Target);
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

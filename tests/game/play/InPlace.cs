namespace Wrenfold.Tests;

/// <summary>A place with its people and pets under a finger, from one day to the next.</summary>
public abstract class InPlace(string place) : IDisposable
{
    readonly Days days = new() { Place = place };
    protected Stage stage = null!;
    protected Finger finger = null!;

    public virtual void Dispose() => days.Dispose();

    protected static WFCameraManager Cameras => WFCameraManager.Instance!;

    protected static BottomMenu Tray => BottomMenu.Instance!;

    protected virtual void Open(string room, float share = 0.5f)
    {
        stage = days.Open(room, share);
        finger = stage.Finger();
    }

    /// <summary>The day goes on in another place, with whoever was in the tray.</summary>
    protected void Visit(string place, string room, float share = 0.5f)
    {
        days.Close();
        days.Place = place;
        Open(room, share);
    }

    /// <summary>Ends the day. By the next morning somebody has left it in another place.</summary>
    protected void CarryOff(WFDraggableObject thing)
    {
        World.Pause(true);
        var carried = thing.Object.First<WFShareItem>()!.shareInformations;
        string ListOf(string game) => Path.Combine(AppFileInterface.FileInterface.BasePath, game, "SharedObjectsList.json");
        var here = WFSharing.Instance.LoadListOfSharedItems(ListOf(WFGameManager.ThisGame));
        Assert.Equal(1, here.RemoveAll(info => info == carried));
        WFSharing.SaveListOfSharedItems(ListOf(WFGameManager.ThisGame), here);
        AppFileInterface.FileInterface.CreateDirectory(Path.GetDirectoryName(ListOf("WfElsewhere"))!);
        var there = WFSharing.Instance.LoadListOfSharedItems(ListOf("WfElsewhere"));
        there.AddRange([carried]);
        WFSharing.SaveListOfSharedItems(ListOf("WfElsewhere"), there);
        days.BreakOff();
    }

    /// <summary>Whoever is out of view has gone to the tray by then.</summary>
    protected void Go(string room, float share = 0.5f)
    {
        Assert.True(Cameras.GoToRoom(room, share, 0), $"This place has no room called \"{room}\".");
        stage.Wait(1.2f);
    }

    /// <summary>The same for a place in the room that is in view.</summary>
    protected void LookAt(float x) => Go(Cameras.currentRoom!.RoomName, Cameras.currentRoom.ShareOf(x));

    /// <summary>A new one from its template.</summary>
    protected static T Make<T>(string template, Vector2 at) where T : Component =>
        (Resources.Get<Template>(template) ?? throw new ArgumentException($"There is no template called \"{template}\".")).Copy(at.At(0)).First<T>()
        ?? throw new ArgumentException($"The template \"{template}\" has no {typeof(T).Name}.");

    /// <param name="path">The end of its path.</param>
    protected static T The<T>(string path) where T : Component => Scenes.All<T>(inactiveToo: true).Find(one => ("/" + one.Object.Path).EndsWith("/" + path))!;

    protected static bool Shows(string path) => The<Transform>(path).Object.IsShown;

    /// <summary>The same, also while what it belongs to is out of view.</summary>
    protected static bool IsActive(string path) => The<Transform>(path).Object.Active;

    protected static Vector2 At(string path) => Known<Transform>(path).Position.Flat();

    static T Known<T>(string path) where T : Component => The<T>(path) ?? throw new ArgumentException($"Nothing with a {typeof(T).Name} is called \"{path}\" in this place.");

    protected static WFECharacterController Person(string name) => WFECharacterController.characters.Find(person => person.Name == name)!;

    protected static WFEPetController Pet(string name) => Scenes.All<WFEPetController>().Find(pet => pet.Name == name)!;

    /// <summary>The one of this name that lies nearest to the middle of the view.</summary>
    protected static WFDraggableObject Thing(string name) => Places.Thing(name, WFCameraBounds.Instance!.WorldPosition);

    protected static WFSocket Place(string owner, string name) => Place<WFSocket>(owner, name);

    protected static T Place<T>(string owner, string name) where T : ISensitive => Scenes.All<T>().Find(place => place.Name == name && place.Object.Parent?.Name == owner)!;

    /// <summary>What plays a sound that can be heard now.</summary>
    protected static SoundSource? Heard(string clip) => Scenes.All<SoundSource>().Find(source => source is { IsPlaying: true, IsMuted: false, Volume: > 0 } && source.Clip?.Name == clip);

    /// <summary>Waits for a sound, and tells whether it is heard from where it is made, or else in every room.</summary>
    protected bool ComesFromItsPlace(string clip)
    {
        const int patience = 40;
        for (var wait = 0; wait < patience && Heard(clip) == null; wait++) stage.Wait(0.1f);
        return Heard(clip)?.Placed == 1;
    }

    /// <summary>Whether a finger on its middle gets hold of it.</summary>
    protected static bool CanBeTaken(WFDraggableObject thing) => Cameras.GetObjectAtPosition(MiddleOf(thing)) == (IInput)thing;

    /// <summary>In its middle, where nothing may lie in front.</summary>
    protected void TapOn(Component touched, float wait = 0) => finger.Down(touched, MiddleOf(touched)).Up().Rest(wait);

    /// <summary>A button, a door or a picture.</summary>
    protected void TapOn(string path, float wait = 0) => TapOn(Known<WFClickableObject>(path), wait);

    /// <summary>Takes something by its middle, and holds it with its own place there.</summary>
    protected Finger HoldAt(WFDraggableObject thing, Vector2 to)
    {
        finger.Down(MiddleOf(thing)).Rest(0.3f);
        return finger.Move(to + finger.Place - thing.WorldPosition, 0.6f).Rest(0.2f);
    }

    /// <summary>The same, and lets go.</summary>
    protected void Carry(WFDraggableObject thing, Vector2 to, float wait = 1.5f) => HoldAt(thing, to).Up().Rest(wait);

    /// <summary>Somebody goes into the tray with a thing in hand, or with a bag that holds it.</summary>
    protected void TakeAlong(WFECharacterController person, WFDraggableObject thing, string? bag = null)
    {
        var hand = person.socketData.rightHand!;
        if (bag != null)
        {
            var packed = Resources.Get<Template>(bag)!.Copy(hand.WorldPosition3);
            stage.Frames(5);
            Assert.True(packed.FirstBelow<WFSocket>()!.Receive(thing));
            thing = packed.First<WFDraggableObject>()!;
        }
        Assert.True(hand.Receive(thing));
        person.ForceAddToMenu(false, true, false);
    }

    /// <summary>So many things of a kind lie about, and none hides another.</summary>
    protected static void AssertSideBySide(string kind, int count, float gap = 0.1f)
    {
        var places = Scenes.All<WFDraggableObject>().Where(thing => thing.Name.StartsWith(kind) && thing.IsLoose && thing.Object.IsShown).Select(static thing => thing.WorldPositionX).Order().ToArray();
        Assert.Equal(count, places.Length);
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second - pair.First > gap));
    }

    protected void Carry(string path, Vector2 to) => Carry(The<WFDraggableObject>(path), to);

    /// <summary>A finger takes somebody by the middle and lets go when its feet, or its seat, are there.</summary>
    protected void Carry(Creature one, Vector2 to)
    {
        Lift(one);
        finger.Move(to + finger.Place - one.WorldPosition).Rest(0.2f).Up().Rest(1.5f);
    }

    /// <summary>The same, and on the way the view goes to another room.</summary>
    protected void CarryTo(string room, float share, Creature one, Vector2 to)
    {
        Lift(one);
        var grip = finger.Place - one.WorldPosition;
        Cameras.GoToRoom(room, share, 0);
        stage.Frames(2);
        finger.Move(to + grip).Rest(0.3f).Up().Rest(3);
    }

    protected void Lift(Component thing) => finger.Down(MiddleOf(thing)).Rest(0.2f);

    protected void ShowTray(string group)
    {
        Tray.SetActiveMenuGroup(group);
        Tray.ShowMenu();
        stage.Wait(0.6f);
    }

    /// <summary>Brings somebody who waits in the tray into the view.</summary>
    protected void TakeOut(Creature one, Vector2 to)
    {
        ShowTray(one.GetGroupString());
        Carry(one, to);
    }

    /// <summary>The same, and the tray closes behind them.</summary>
    protected void BringIn(Creature one, Vector2 to)
    {
        TakeOut(one, to);
        Tray.HideMenu(true);
        stage.Wait(0.6f);
    }
}

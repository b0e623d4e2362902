namespace Wrenfold.Tests;

/// <summary>The people and pets of the home under a finger, from one day to the next.</summary>
public abstract class AtHome : IDisposable
{
    readonly Days days = new();
    protected Stage stage = null!;
    protected Finger finger = null!;

    public void Dispose() => days.Dispose();

    protected static WFCameraManager Cameras => WFCameraManager.Instance!;

    protected static BottomMenu Tray => BottomMenu.Instance!;

    protected void Open(string room, float share = 0.5f)
    {
        var isFirstDay = stage == null;
        stage = days.Open(room, share);
        if (isFirstDay) Places.ClearFloors();
        finger = stage.Finger();
    }

    /// <summary>Whoever is out of view has gone to the tray by then.</summary>
    protected void Go(string room, float share = 0.5f)
    {
        Cameras.GoToRoom(room, share, 0);
        stage.Wait(1.2f);
    }

    protected static WFECharacterController Person(string name) => WFECharacterController.characters.Find(person => person.Name == name)!;

    protected static WFEPetController Pet(string name) => Scenes.All<WFEPetController>().Find(pet => pet.Name == name)!;

    /// <summary>The one of this name that lies nearest to the middle of the view.</summary>
    protected static WFDraggableObject Thing(string name) => Places.Thing(name, WFCameraBounds.Instance!.WorldPosition);

    protected static WFSocket Place(string owner, string name) => Place<WFSocket>(owner, name);

    protected static T Place<T>(string owner, string name) where T : ISensitive => Scenes.All<T>().Find(place => place.Name == name && place.Object.Parent?.Name == owner)!;

    protected static Vector2 MiddleOf(Creature one) => one.DraggableObject.Physics.DraggableCollider!.Bounds.Centre.Flat();

    /// <summary>A finger takes somebody by the middle and lets go when its feet, or its seat, are there.</summary>
    protected void Carry(Creature one, Vector2 to)
    {
        Lift(one);
        finger.Move(to + finger.Place - one.WorldPosition).Rest(0.2f).Up().Rest(1.5f);
    }

    protected void Lift(Creature one) => finger.Down(MiddleOf(one)).Rest(0.2f);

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

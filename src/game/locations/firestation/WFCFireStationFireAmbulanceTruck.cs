/*
 * Gathers the steps that ready an engine for a drive, for other code to call one by one: closing
 * places and doors, lights, mud and the hose. Nothing here runs by itself or enforces an order
 * between them. Two separate locks are kept, one for places closed during the drive and one for
 * doors that are just shutting, so Unlock does not touch the doors.
 */
using Wrenfold.Custom.Hospital;

namespace Wrenfold.Custom.FireStation;

/// <summary>An engine of the station, with all that has to be in order before it drives off.</summary>
public sealed class WFCFireStationFireAmbulanceTruck : WFBehaviour
{
    const float Moment = 0.55f;

    /// <summary>What hangs on a hose of it.</summary>
    public Transform? line;
    public WFSocket[] charSockets = [];

    /// <summary>Places that are closed while it moves.</summary>
    public WFSocket[] discardSocket = [];
    public Transform? lights;
    public ContentMachine[] doorsStateMachine = [];

    /// <summary>Doors with hinges, and shutters.</summary>
    public WFEClickObjectAnimation[] door1 = [];
    public WFCFireStationCarScaleDoors[] door2 = [];

    /// <summary>Its children are the spots.</summary>
    public Transform? mud;

    readonly WorkLock driving, closing;

    public WFCFireStationFireAmbulanceTruck() => (driving, closing) = (new(this), new(this));

    public void Lock()
    {
        // Whatever is still held is let go first, so calling Lock twice does not hold the places
        // twice.
        driving.Release();
        driving.Take(discardSocket);
    }

    public void Unlock() => driving.Release();

    /// <summary>Empties those places, and closes them.</summary>
    public void Discard()
    {
        foreach (var place in discardSocket) place.Live()?.DiscardAll();
        Lock();
    }

    public void CloseDoors()
    {
        foreach (var door in doorsStateMachine) door.Live()?.Send("ev0");
        foreach (var door in door2) door.Live()?.CloseDoor();
        Object.FirstBelow<WFCFireStationAmbulanceSlideDoor>()?.Close();
        // The colliders of the hinged doors are held until ShutLater ends, so that no tap turns a
        // door during the wait.
        closing.Until(Run(ShutLater()), Array.ConvertAll(door1, static door => door.Live()?.Object.First<Collider>()));
    }

    Steps ShutLater()
    {
        yield return Moment;
        // Looked up after the wait: a door already back in its original state is left alone.
        foreach (var door in door1)
            if (door.Live() is { isInOriginalState: false }) door.PlayAnimation(true);
    }

    public void SetLight(bool on)
    {
        if (lights.Live() is not { } lamps) return;
        // A ContentMachine takes precedence; WFCFireStationCarLights is only asked when there is
        // none.
        if (lamps.Object.First<ContentMachine>() is { } machine)
        {
            if (on) machine.Send("ev2");
            else machine.Send("ev0");
        }
        else if (lamps.Object.First<WFCFireStationCarLights>() is { } blinking)
        {
            if (on) blinking.StartLights();
            else blinking.StopLights();
        }
    }

    public void ShowMud() => ShowMud(true);

    public void HideMud() => ShowMud(false);

    /// <summary>
    /// The first spot answers for all, since ShowMud switches them together. No mud or no spots
    /// means false.
    /// </summary>
    public bool HasMud() => mud.Live() is { Children: { Count: > 0 } spots } && spots[0].Object.Active;

    void ShowMud(bool shows)
    {
        if (mud.Live() is not { } spots) return;
        foreach (var spot in spots.Children) spot.Object.Active = shows;
    }

    /// <summary>A mask that somebody wears stays on.</summary>
    public void ResetLine()
    {
        if (line.Live() is not { } hung) return;
        if (hung.Object.FirstBelow<WFCHospitalMask>() is { isEquiped: false } mask) mask.GoBack();
        // The hose goes back even when the mask stays on somebody.
        hung.Object.FirstBelow<WFCFireStationTruckHose>()?.GoBack();
    }
}

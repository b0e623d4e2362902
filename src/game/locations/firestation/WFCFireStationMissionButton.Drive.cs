namespace Wrenfold.Custom.FireStation;

public sealed partial class WFCFireStationMissionButton
{
    const float Time = 1, Moment = 0.5f, GateTime = 1.9f, OutOfView = 0.6f, Turn = 0.3f, ShareOfStreet = 0.85f;

    static WFCameraManager? Cameras => WFCameraManager.Instance;

    static bool ShowsMenu => Cameras?.currentRoom?.RoomName is "MainMenu" or GPSMap.RoomName;

    static bool Shows(WFGeneralGameManager.RoomInformations room) => Cameras?.currentRoom?.RoomName == room.RoomName;

    /// <summary>Whoever has gone elsewhere meanwhile is not fetched.</summary>
    bool IsWatched => Shows(garageRoom) || Shows(missionRoom);

    /// <summary>On the way out, not home.</summary>
    bool isLeaving;

    void HandleStart()
    {
        if (trip.IsRunning || Vehicle is not { } vehicle) return;
        var isOut = inMission;
        (inMission, isLeaving) = (false, true);
        vehicle.SetLight(true);
        trip.Start(YStartMission(vehicle, isOut));
    }

    void HandleBack()
    {
        if (trip.IsRunning || Vehicle is not { } vehicle) return;
        var isOut = inMission;
        inMission = isLeaving = false;
        vehicle.SetLight(false);
        trip.Start(YBackMission(vehicle, isOut));
    }

    /// <summary>However the evening ends, everybody is where the drive would have led.</summary>
    void EndTrip()
    {
        if (!trip.IsRunning || Vehicle is not { } vehicle) return;
        trip.Stop();
        OpenGate();
        if (isLeaving && !inMission) BeOut(vehicle);
        Arrive(vehicle);
    }

    /// <param name="isOut">It still stands in the street, and comes home first.</param>
    Steps YStartMission(WFCFireStationFireAmbulanceTruck vehicle, bool isOut)
    {
        SetOff();
        if (isOut)
        {
            Put(vehicle, garageParking.Target, new(BayWay, 0));
            yield return Wait.Inner(Drive(vehicle, garageParking.Target, BayWay, 0, arriveSound));
        }
        yield return Moment;
        OpenGate();
        yield return GateTime;
        yield return Wait.Inner(Drive(vehicle, garageParking.Target, 0, BayWay, goSound));
        yield return OutOfView;
        if (ShowsMenu)
        {
            vehicle.SetLight(false);
            Rest();
            yield break;
        }
        BeOut(vehicle);
        Put(vehicle, missionStartPos.Target, Vector2.Zero);
        if (IsWatched) Cameras?.GoToRoom(missionRoom.RoomName, ShareOfStreet, 0);
        yield return Moment;
        yield return Wait.Inner(Drive(vehicle, missionStartPos.Target, 0, StreetWay, arriveSound));
        vehicle.CloseDoors();
        Arrive(vehicle);
    }

    /// <param name="isOut">It stands in the street. Who came there on foot sees it only come home.</param>
    Steps YBackMission(WFCFireStationFireAmbulanceTruck vehicle, bool isOut)
    {
        SetOff();
        OpenGate();
        if (isOut) yield return Wait.Inner(LeaveStreet(vehicle));
        Put(vehicle, garageParking.Target, new(BayWay, 0));
        if (Shows(missionRoom)) Cameras?.GoToRoom(garageRoom.RoomName, 1, 0);
        yield return Wait.Inner(Drive(vehicle, garageParking.Target, BayWay, 0, arriveSound));
        vehicle.CloseDoors();
        Arrive(vehicle);
    }

    /// <summary>It turns round, and later backs into its bay.</summary>
    Steps LeaveStreet(WFCFireStationFireAmbulanceTruck vehicle)
    {
        for (var time = 0f; time < Turn; time += Clock.FrameTime)
        {
            vehicle.Scale = new(MathF.Cos(time / Turn * MathF.PI), 1);
            yield return Wait.Frame;
        }
        vehicle.Scale = new(-1, 1);
        yield return Wait.Inner(Drive(vehicle, missionStartPos.Target, StreetWay, 0, goSound));
    }

    /// <summary>Nobody is missed before the street shows. It may be muddy. The alarm rings until somebody turns it off.</summary>
    void BeOut(WFCFireStationFireAmbulanceTruck vehicle)
    {
        inMission = true;
        PrepareStreet();
        if (mudSpot.Target is { Active: true }) vehicle.ShowMud();
    }

    /// <summary>Nobody presses a button or gets in or out on the way.</summary>
    void SetOff()
    {
        work.Take(startButton, backButton, lever?.lever);
        foreach (var vehicle in (WFCFireStationFireAmbulanceTruck?[])[fireTruck, ambulanceTruck])
        {
            vehicle?.Lock();
            vehicle?.CloseDoors();
            vehicle?.ResetLine();
        }
        fireTruck?.Object.FirstBelow<WFCFireStationFireTruckLadder>()?.Lower();
        if (fireTruck?.Object.FirstBelow<WFCFireStationWaterCannonLever>() is { isOn: true } cannon) cannon.NoWater();
    }

    void Arrive(WFCFireStationFireAmbulanceTruck vehicle)
    {
        if (!inMission) mudSpot.Target?.Active = false;
        Rest();
        vehicle.ResetLine();
    }

    void OpenGate()
    {
        // Also one that is just coming down.
        if (lever is not { } gate) return;
        gate.MoveUp();
        gate.doorExterior?.MoveUp();
        gate.SetLever(true);
    }

    Steps Drive(WFCFireStationFireAmbulanceTruck vehicle, SceneObject? along, float from, float to, SoundClip? sound)
    {
        if (along == null) yield break;
        if (IsWatched) WFSoundManager.Instance?.Play(sound);
        var start = along.Transform.Position.Flat();
        for (var count = 0f; count < 1 && vehicle.Live() != null;)
        {
            count = MathF.Min(1, count + Clock.FrameTime / Time);
            vehicle.WorldPosition = start + new Vector2(Maths.Blend(from, to, count), 0);
            yield return Wait.Frame;
        }
    }
}

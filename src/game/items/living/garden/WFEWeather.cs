namespace Wrenfold.Extensions;

/// <summary>Sun or rain, for a whole place. In some rooms chance can decide anew whenever somebody comes in.</summary>
public sealed class WFEWeather : SceneSingleton<WFEWeather>
{
    public enum Weather { Sunny, Rain, Snow }

    public enum DayTime { Night = 12, Day = 32 }

    public Weather weather;
    public DayTime daytime = DayTime.Day;

    /// <summary>Where chance decides.</summary>
    public List<WFGeneralGameManager.RoomInformations> rainRoom = [];

    /// <summary>All effects below it are the rain.</summary>
    public Transform? rainParticles;
    public bool autoChange;

    /// <summary>How often it rains, from 0 to 1.</summary>
    public float chance;

    public bool isDay => daytime == DayTime.Day;

    public bool IsRaining { get; private set; }

    protected override void Started()
    {
        RoomChange.Hear(this, HandleRoomChanged);
        // Nobody who was away for a moment comes back to other weather.
        SaveCare.Of(this).Refresh(isNew => SetRain(isNew ? weather == Weather.Rain : IsRaining));
    }

    public void Rain() => SetWeather(Weather.Rain);

    public void Sunny() => SetWeather(Weather.Sunny);

    public void SetWeather(Weather w)
    {
        weather = w;
        SetRain(w == Weather.Rain);
    }

    /// <summary>Whether chance decides at all.</summary>
    public void LeaveToChance(bool on) => autoChange = on;

    /// <summary>Drops that fall already go on falling.</summary>
    public void SetRain(bool on)
    {
        if (rainParticles.Live() is { } rain)
            foreach (var effect in rain.Object.AllBelow<ParticleEffect>(inactiveToo: true))
            {
                if (effect.IsEmitting == on) continue;
                if (on) effect.Play(withChildren: false);
                else effect.Stop(withChildren: false);
            }
        IsRaining = on;
    }

    void HandleRoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (weather == Weather.Rain && rainRoom.Exists(one => one.RoomName == room.RoomName)) ChangeWeather();
    }

    public void ChangeWeather()
    {
        if (autoChange && weather == Weather.Rain) SetRain(Chance.Float(0, 1) < chance);
    }
}

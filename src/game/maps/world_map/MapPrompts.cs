/*
 * Steers what is shown on the way to the map: a sign in the first play room, a button for places
 * without a car, the grid of places beside the map, and a popup about sharing. The sign follows
 * room changes, loads and the cars' own visibility events. The button finds the popup through its
 * static instance, which Created sets. The list lays itself out once, then shifts its entries from
 * remembered default positions.
 */
namespace Wrenfold.Custom
{
    /// <summary>A sign in the first room that leads to the map. While a car waits there, it says so.</summary>
    public sealed class ShowGPSGoToRoomBehaviour : Behaviour
    {
        [Stored] SceneObject? _goObject;

        internal bool IsShown => _goObject.Live() is { Active: true };

        protected override void Started()
        {
            RoomChange.Hear(this, RoomChanged);
            // The event covers later loads only, so AfterLoad is also called by hand to hear the
            // cars that are here already.
            WFSharing.onAfterLoad += AfterLoad;
            AfterLoad();
            Show();
        }

        protected override void Removed() => WFSharing.onAfterLoad -= AfterLoad;

        void RoomChanged(WFGeneralGameManager.RoomInformations info) => Show();

        void Show()
        {
            var first = WFGeneralGameManager.Instance?.FirstPlayRoom;
            // The room is compared before the cars are looked up, so in other rooms Cars neither
            // searches nor logs its error.
            SetGo(first != null && WFCameraManager.Instance?.CurrentRoom?.RoomName == first.RoomName && Cars().Exists(static car => car.IsVisible));
        }

        static List<GPSMapCar> Cars()
        {
            if (WFRoom.TryGet(out var map, static room => room.RoomTag.RoomName == GPSMap.RoomName)) return map!.Object.AllBelow<GPSMapCar>();
            Log.Error("Could not find GPS!");
            return [];
        }

        void AfterLoad()
        {
            foreach (var car in Cars())
            {
                // This runs at the start and again after each load. Taking the handler off first
                // keeps it at one call per car; taking off one that is not there does nothing.
                car.onVisibleChanged -= CarChangedVisible;
                car.onVisibleChanged += CarChangedVisible;
            }
        }

        void CarChangedVisible(bool status)
        {
            Show();
        }

        void SetGo(bool shown)
        {
            if (_goObject.Live() is { } go) go.Active = shown;
        }
    }

    /// <summary>Where there is no car, the map button leads to the host app, or grown-ups to its page in the store.</summary>
    public sealed class ShowParentalNoGPS : Behaviour
    {
        public WFInterfaceButton? mapButton;

        protected override void SwitchedOn()
        {
            if (mapButton.Live() is { } button) button.pointerClick += ShowParentalControlIfHomeNotInstalled;
        }

        protected override void SwitchedOff()
        {
            if (mapButton.Live() is { } button) button.pointerClick -= ShowParentalControlIfHomeNotInstalled;
        }

        public bool ShouldShowButton() => CoreAppUtils.IsCoreAppInstalled();

        void ShowParentalControlIfHomeNotInstalled()
        {
            // A car button below the map button, even a hidden one, means that the click is not
            // for this handler.
            if (mapButton!.Object.FirstBelow<GPSCarButton>(inactiveToo: true) != null) return;
            if (ShouldShowButton())
            {
                Log.Info("### GPS LAYOUT: Home Game is installed.");
                LaunchHomeGame();
                return;
            }
            if (UICanvasMainScene.Instance.Live() is not { } canvas) return;
            // Offline, the store page could not open, so the connection error comes instead.
            // Otherwise the link is only handed to the parental screen as a callback and is not
            // opened here.
            if (Device.Facts.Reachability == Reachability.None) canvas.ConnectionError();
            else canvas.screenParentalControl.Live()?.Show(static () => MapDataManager.Instance.Live()?.GetHomeGameDetails?.OpenStoreLink());
        }

        static void LaunchHomeGame()
        {
            // The pattern also fails when there is no game manager, so then too the popup appears
            // and nothing is launched.
            if (WFGameManager.Instance is not { enableSharing: true })
            {
                UIPopupGPS.instance.Live()?.Show();
                return;
            }
            Log.Info("### GPS LAYOUT: Launching Home Game");
            OpenApplication(CoreAppUtils.CoreAppIdentifier);
        }

        public static void OpenApplication(string bundleId) => Device.Apps.Launch(bundleId);
    }

    /// <summary>The list beside the map: all places that one can go to from here. Its entries close ranks when some are hidden.</summary>
    public sealed class GPSList : Behaviour
    {
        const int Columns = 3;
        const float Row = 0.32f, Cell = 1.75f, House = 1.15f;

        /// <summary>The picture of a place, made when the list is first looked at.</summary>
        public SceneObject? entry;
        public SpriteDisplay[] childs = [];
        /// <summary>
        /// Runs parallel to childs: the position at an index belongs to the sprite at the same
        /// index, and UpdateSize relies on that.
        /// </summary>
        public Vector3[] defaultPositions = [];
        public Vector2 defaultSliderSize;
        [Unsaved] GPSMapSlider? slider;
        [Unsaved] ContentMachine? listClickable;

        protected override void Created()
        {
            listClickable = Object.FirstAbove<ContentMachine>();
            slider = Object.FirstAbove<GPSMapSlider>();
            RoomChange.Hear(this, RoomChanged);
            // A list that is filled already is neither laid out nor measured again, so its stored
            // defaults stay as they are.
            if (childs.Length > 0) return;
            if (entry.Live() != null && GPSMap.instance.Live() is { } map) LayOut(map.Object.AllBelow<GPSMapGame>().FindAll(static place => place.CanBeVisited));
            // Read after LayOut, so that the fresh entries and the new content size become the
            // defaults. Hidden sprites are taken along as well.
            childs = [.. Object.AllBelow<SpriteDisplay>(inactiveToo: true)];
            defaultPositions = [.. childs.Select(static child => child.Transform.LocalPosition)];
            defaultSliderSize = slider.Live()?.contentSize ?? default;
        }

        /// <summary>The first row at the upper edge.</summary>
        void LayOut(List<GPSMapGame> places)
        {
            // Rounds up, so that a last row that is not full still counts: 7 places give 9 / 3 = 3
            // rows, 6 give 2, none gives 0.
            var rows = (places.Count + Columns - 1) / Columns;
            if (slider.Live() is { } list) list.contentSize = new(Columns * Cell, rows * Cell);
            for (var i = 0; i < places.Count; i++)
            {
                var one = entry!.Copy(Object);
                one.NeverSaved = true;
                // Centres the grid on the parent's origin and fills it from the upper left. With 7
                // places in 3 rows, the first lands at (-1.75, 1.75) and the seventh, in column 0
                // of row 2, at (-1.75, -1.75). The division i / Columns must stay a whole-number
                // one, as it gives the row.
                one.Transform.LocalPosition = new(Cell * (i % Columns - (Columns - 1) / 2f), Cell * ((rows - 1) / 2f - i / Columns), 0);
                one.First<GPSMapGameHandler>()!.freeGame = places[i];
                Show(places[i].House, one.Transform.Child("house")!);
            }
            if (slider.Live()?.content.Live() is { } content) slider!.TryToMove(content.Position with { Y = -2 * rows * Cell });
        }

        /// <summary>As large as fits.</summary>
        static void Show(Sprite? house, Transform place)
        {
            if (house.Live() is not { Local: var size }) return;
            // The longer side decides, so the proportions stay: a picture of 2.3 by 1.15 gets the
            // scale 0.5 and ends as 1.15 by 0.575.
            var scale = House / MathF.Max(size.Width, size.Height);
            place.Object.First<SpriteDisplay>()!.Sprite = house;
            place.LocalScale = new(scale, scale, 1);
            // Moves the picture back by its scaled centre, so that its middle and not its pivot
            // lies on the parent's origin. A centre of 0.4 at scale 0.5 gives a shift of -0.2.
            place.LocalPosition = new(-size.Centre.X * scale, -size.Centre.Y * scale, 0);
        }

        void RoomChanged(WFGeneralGameManager.RoomInformations info)
        {
            if (info.RoomName != GPSMap.RoomName) Close();
        }

        public void Close() => listClickable.Live()?.Send("Close");

        public void UpdateSize(int hiddenCount)
        {
            // Counts from the defaults and not from the present state, so repeated calls do not
            // add up and 0 restores the full list. With 2 hidden, the content gets 2 units shorter
            // and each entry stands 0.64 below its default place.
            if (slider.Live() is { } list) list.contentSize = defaultSliderSize - new Vector2(0, hiddenCount);
            for (var i = 0; i < childs.Length; i++)
                if (childs[i].Live() is { } child) child.Transform.LocalPosition = defaultPositions[i] - new Vector3(0, hiddenCount * Row, 0);
        }
    }
}

namespace Ferrowind
{
    /// <summary>Says that the map needs shared files.</summary>
    public sealed class UIPopupGPS : Behaviour
    {
        public static UIPopupGPS? instance;
        public SceneObject? panel;
        public ButtonElement? okButton;

        protected override void Created()
        {
            // The first popup that lives keeps the place; another takes it only once that one is
            // gone.
            if (instance.Live() == null) instance = this;
            Scenes.KeepAlive(Object);
            if (okButton.Live() is { } button)
            {
                button.Clicked += Hide;
                AtEnd(() => button.Clicked -= Hide);
            }
            Hide();
        }

        public void Show() => Grow(1);

        public void Hide() => Grow(0);

        void Grow(float scale)
        {
            // Hiding shrinks the panel to nothing and leaves its object active. Without a live
            // panel nothing happens.
            if (panel.Live() is { } shown) shown.Transform.LocalScale = new(scale);
        }
    }
}

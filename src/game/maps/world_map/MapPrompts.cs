namespace Wrenfold.Custom
{
    /// <summary>A sign in the first room that leads to the map. While a car waits there, it says so.</summary>
    public sealed class ShowGPSGoToRoomBehaviour : Behaviour
    {
        [Stored] SceneObject? _goObject;

        protected override void Started()
        {
            WFCameraManager.Instance!.onRoomChanged += RoomChanged;
            WFSharing.onAfterLoad += AfterLoad;
            if (Object.First<WFClickableObject>() is { } sign) sign.OnPointerUp += Pressed;
            AfterLoad();
            Show();
        }

        static void Pressed(object sender, Vector2 position) => WFCameraManager.Instance!.GoToRoom(GPSMap.RoomName, 0.5f, 0);

        protected override void Removed()
        {
            if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged -= RoomChanged;
            WFSharing.onAfterLoad -= AfterLoad;
        }

        void RoomChanged(WFGeneralGameManager.RoomInformations info) => Show();

        void Show()
        {
            var first = WFGeneralGameManager.Instance?.FirstPlayRoom;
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
            if (mapButton!.Object.FirstBelow<GPSCarButton>(inactiveToo: true) != null) return;
            if (ShouldShowButton())
            {
                Log.Info("### GPS LAYOUT: Home Game is installed.");
                LaunchHomeGame();
                return;
            }
            if (UICanvasMainScene.Instance.Live() is not { } canvas) return;
            if (Device.Facts.Reachability == Reachability.None) canvas.ConnectionError();
            else canvas.screenParentalControl.Live()?.Show(static () => MapDataManager.Instance.Live()?.GetHomeGameDetails?.OpenStoreLink());
        }

        static void LaunchHomeGame()
        {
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

    /// <summary>The list beside the map. Its entries close ranks when some are hidden.</summary>
    public sealed class GPSList : Behaviour
    {
        const float Row = 0.32f;

        public SpriteDisplay[] childs = [];
        public Vector3[] defaultPositions = [];
        public Vector2 defaultSliderSize;
        [Unsaved] GPSMapSlider? slider;
        [Unsaved] ContentMachine? listClickable;

        protected override void Created()
        {
            listClickable = Object.FirstAbove<ContentMachine>();
            slider = Object.FirstAbove<GPSMapSlider>();
            WFCameraManager.Instance!.onRoomChanged += RoomChanged;
            if (childs.Length > 0) return;
            childs = [.. Object.AllBelow<SpriteDisplay>(inactiveToo: true)];
            defaultPositions = [.. childs.Select(static child => child.Transform.LocalPosition)];
            defaultSliderSize = slider.Live()?.contentSize ?? default;
        }

        protected override void Removed()
        {
            if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged -= RoomChanged;
        }

        void RoomChanged(WFGeneralGameManager.RoomInformations info)
        {
            if (info.RoomName != GPSMap.RoomName) Close();
        }

        public void Close() => listClickable.Live()?.Send("Close");

        public void UpdateSize(int hiddenCount)
        {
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
            if (instance.Live() == null) instance = this;
            Scenes.KeepAlive(Object);
            if (okButton.Live() is { } button) button.Clicked += Hide;
            Hide();
        }

        protected override void Removed()
        {
            if (okButton.Live() is { } button) button.Clicked -= Hide;
        }

        public void Show() => Grow(1);

        public void Hide() => Grow(0);

        void Grow(float scale)
        {
            if (panel.Live() is { } shown) shown.Transform.LocalScale = new(scale);
        }
    }
}

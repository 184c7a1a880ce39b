using Mabbo.Stickers;

/// <summary>Who lies in bed.</summary>
public enum CurrentCharacter { Zindle, Tobble }

namespace Mabbo.ZindlesHealthCheck
{
    /// <summary>Where the child in bed is on the page: it is glad of every sticker that is put near it.</summary>
    public class FeelGoodDragOverObject : Component
    {
        public StickerGame stickerGame;
        /// <summary>In units of the world.</summary>
        public float distanceThreshold = 2;
        public string zindleSound = "", tobbleSound = "";
        public Transform playSoundTransform;
        public CurrentCharacter currentCharacter;
        /// <summary>In the same order.</summary>
        public FeelGoodPatient[] patients = [];

        protected override void Awake()
        {
            stickerGame.OnStickerAdded += HandleStickerAdded;
            stickerGame.OnStickerDragEnd += HandleStickerDragEnd;
            foreach (var patient in patients) patient.OnTickled += BeGlad;
        }

        public void SetCharacter(int index) => currentCharacter = (CurrentCharacter)index;

        /// <summary>What was tapped in the tray lies in its place by then.</summary>
        private void HandleStickerAdded(Sticker sticker) => StartRoutine(Utils.DoNextFrame(() =>
        {
            if (sticker.Exists() && !sticker.IsDragging) HandleStickerPlaced(sticker);
        }));

        private void HandleStickerDragEnd(ITouchable sticker, Finger finger) => HandleStickerPlaced(sticker);

        private void HandleStickerPlaced(ITouchable sticker)
        {
            if (Vector2.Distance(sticker.Transform.Position.XY(), Transform.Position.XY()) < distanceThreshold) BeGlad();
        }

        private void BeGlad()
        {
            string giggle = currentCharacter == CurrentCharacter.Tobble ? tobbleSound : zindleSound;
            if (!Sounds.IsPlaying(giggle, playSoundTransform)) Sounds.Play(giggle, playSoundTransform);
            patients[(int)currentCharacter].ShowJoy();
        }
    }
}

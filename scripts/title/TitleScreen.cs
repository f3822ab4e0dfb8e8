using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The title screen: the hold at dusk with its fire, and the buttons that lead into the game.</summary>
public sealed class TitleScreen : GameScreen
{
    private const int SparkCount = 18;
    private const float SparkSeconds = 5, FlickerSeconds = 0.12f, PoseSeconds = 0.125f;

    private readonly List<Spark> _sparks = [];
    private readonly Transform _keeper, _deadLeft, _deadRight;
    private readonly Widget _glow;
    private readonly Vector3 _keeperPlace;
    private float _time, _nextFlicker, _nextPose;
    private int _pose;

    /// <summary>Called when the player clicks the button of the same name.</summary>
    public Action? Play, Account, ChangeLanguage, MendFiles;

    public TitleScreen(Panel layer) : base("UI/TitleScreen", layer)
    {
        _keeper = Part("keeper").Transform;
        _keeperPlace = _keeper.LocalPosition;
        _deadLeft = Part("deadLeft").Transform;
        _deadRight = Part("deadRight").Transform;
        _glow = Part<Widget>("glow");
        OnClick("play", () => Play?.Invoke());
        OnTextClick("account", () => Account?.Invoke());
        OnTextClick("language", () => ChangeLanguage?.Invoke());
        OnTextClick("mend", () => MendFiles?.Invoke());
        EveryFrame(Animate);

        var first = Part("spark");
        for (int i = 0; i < SparkCount; i++)
        {
            var widget = (i == 0 ? first : EngineObject.Copy(first, first.Transform.Parent)).GetComponent<Widget>()!;
            _sparks.Add(new Spark(widget, SparkSeconds * i / SparkCount));
        }
    }

    private void Animate()
    {
        _time += Time.DeltaTime;
        foreach (var spark in _sparks) spark.Rise(_time);

        // The keeper breathes smoothly, while the dead change their pose in jerks.
        _keeper.LocalScale = new Vector3(1, 1 + 0.012f * MathF.Sin(_time * 2), 1);
        _keeper.LocalPosition = _keeperPlace + new Vector3(0, 2.7f * MathF.Sin(_time * 2), 0);
        if (_time >= _nextFlicker)
        {
            _nextFlicker = _time + FlickerSeconds;
            _glow.alpha = EngineRandom.Range(0.4f, 0.62f);
        }
        if (_time >= _nextPose)
        {
            _nextPose = _time + PoseSeconds;
            float lean = 2.5f * MathF.Sin(++_pose * 0.4f);
            _deadLeft.LocalEulerAngles = new Vector3(0, 0, -lean);
            _deadRight.LocalEulerAngles = new Vector3(0, 0, lean);
        }
    }

    /// <summary>Handles a click on a text. It plays the sound of a click, which only real buttons play by themselves.</summary>
    private void OnTextClick(string part, Action action) => OnClick(part, () =>
    {
        AudioFacade.PlayOnce("audio_sound_button_normal");
        action();
    });

    /// <summary>A spark of the fire: it rises, sways and fades, and starts again at another place.</summary>
    private sealed class Spark
    {
        private readonly Widget _widget;
        private readonly float _ahead;
        private int _life = -1;
        private float _x, _sway;

        public Spark(Widget widget, float ahead)
        {
            _widget = widget;
            _ahead = ahead;
        }

        public void Rise(float time)
        {
            float lives = (time + _ahead) / SparkSeconds, way = lives - MathF.Floor(lives);
            if ((int)lives != _life)
            {
                _life = (int)lives;
                _x = EngineRandom.Range(-330f, 330f);
                _sway = EngineRandom.Range(20f, 60f);
            }
            _widget.Transform.LocalPosition = new Vector3(_x + _sway * MathF.Sin(way * 7), -160 + 620 * way, 0);
            _widget.alpha = 1 - way;
        }
    }
}

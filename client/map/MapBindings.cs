namespace Cinderhold;

/// <summary>What scripts may reach of the map and its camera.</summary>
internal static class MapBindings
{
    public static void AddTo(BindingList list)
    {
        // Camera, touch and weather
        list.Whole(typeof(CameraManager));
        list.Whole(typeof(CameraContext));
        list.Whole(typeof(CameraConst));
        list.Whole(typeof(CameraConfig));
        list.Whole(typeof(CameraRunTime));
        list.Whole(typeof(MapCameraInfo));
        list.Whole(typeof(ScrollMoveContext));
        list.Whole(typeof(CameraFollowTarget));
        list.Whole(typeof(CameraUtil));
        list.Whole(typeof(MainCameraManager));
        list.Whole(typeof(MapPicture));
        list.Whole(typeof(TouchManager));
        list.Whole(typeof(Touches.PointerEvent));
        list.Whole(typeof(Touches.PointerEventDelegate));
        list.Whole(typeof(Touches.TwoPointerEvent));
        list.Whole(typeof(Touches.TwoPointerEventDelegate));
        list.Whole(typeof(ItemUsePost));
        list.Whole(typeof(IWeather));
        list.Whole(typeof(WeatherManager));
        list.Whole(typeof(WeatherFactory));
        list.Whole(typeof(WeatherType));
        list.Whole(typeof(WeatherDayAndNight));
        list.Whole(typeof(CityHallScaleConfig));

        list.Whole(typeof(ZAD.Framework.FSM.StateMachine));
        list.Whole(typeof(ZAD.Framework.FSM.Blackboard));
        list.Whole(typeof(ZAD.Framework.FSM.Transition));
        list.Whole(typeof(ZAD.Framework.FSM.Pipeline));
        list.Whole(typeof(ZAD.Framework.FSM.Condition));
        list.Whole(typeof(ZAD.Framework.FSM.ConditionType));
        list.Whole(typeof(ZAD.Framework.FSM.Param));
        list.Whole(typeof(ZAD.Framework.FSM.ParamType));
        list.Whole(typeof(ZAD.Framework.FSM.ParamValue));
        list.Whole(typeof(ZAD.Framework.FSM.ParamBoolean));
        list.Whole(typeof(ZAD.Framework.FSM.ParamFunc));
        list.Whole(typeof(ZAD.Framework.FSM.FuncParamHandler));
        list.Whole(typeof(ZAD.Framework.Map.MapObjectDisplayType));
        list.Whole(typeof(QuadtreeBounds));
    }
}

-- Encounters: somebody on the way offers a choice. The tables Encounter* say who, where, and what comes of it.

local MODAL = 1
local FIRE_SLOT = 0

-- What a choice can do, by the names in its column "effect".
local effects = {}

function effects.heal(hero, share)
  local life = hero.mAttr:GetMaxHp() * share
  hero:ChangeHP(life, 0, nil)
  Battle.UI:ShowHeal(hero, life)
end

function effects.fire(hero, amount)
  hero.mAttr:ChangeSPBy(amount, FIRE_SLOT)
end

function effects.time(hero, seconds)
  NightFair.AddTime(seconds)
end

-- Picks at random one of the stage's encounters that this run has not had yet; nil if there is none, or if the run has
-- had as many as the table EncounterChapter allows.
local function Draw()
  local history = Mod.BattleChapterRun.mEncounterMgr
  local rule = Conf.EncounterConfMgr:GetChapterTrigger(Battle.Cur.SceneIdx)
  if not rule or history.HistoryCount >= rule.timeslimit then
    return nil
  end
  local drawn = history:RandomEncounterFromGroup(Conf.EncounterConfMgr:GetGroup(rule.group))
  return drawn and drawn.encounteridx
end

-- Called by the instruction scene_show_encounter, which waits until the form has closed. Index 0 picks one at random.
-- Nobody comes if the hero has fallen meanwhile, or the time is up.
function UIBattleLua:ShowUIEncounter(idx, options)
  if BattleLua.Cur.result or Battle.Cur:GetSelfPlayer().IsHPZero then
    return nil
  end
  idx = idx ~= 0 and idx or Draw()
  if not idx then
    return nil
  end
  Mod.BattleChapterRun.mEncounterMgr:RecordTriggerHistory(idx)
  Show("UIEncounter", MODAL, FunctionParamSet.new("idx=" .. idx .. "i"))
  return Battle.UI:GetActiveForm()
end

Class("UIEncounterLua", View)

function UIEncounterLua:OnShow(options)
  local encounter = Conf.EncounterConfMgr:GetConfigByIdx(options:GetI("idx", 0))
  self.choices = encounter.lstConf
  self.txtTitle.Text = encounter.title
  self.txtText.Text = encounter.text
  UIUtils.SetTexture(self.portrait, encounter.texstand)
  self:ShowChoice(self.btnFirst.Node, 0)
  self:ShowChoice(self.btnSecond.Node, 1)
  Battle.Cur:SetPauseAll(true)
end

-- What a choice does for the hero now.
local function EffectOf(choice)
  local nothing
  for name in pairs(effects) do
    if choice.fpsOP:GetF(name, 0) ~= 0 then
      nothing = WhyNothing(Battle.Cur:GetSelfPlayer(), name)
      if not nothing then
        return choice.effdesc
      end
    end
  end
  return nothing or choice.effdesc
end

function UIEncounterLua:ShowChoice(button, index)
  button.Active = index < self.choices.Count
  if button.Active then
    local choice = self.choices[index]
    button:Find("Deed"):Get(UITextLocalize).Text = choice.btntext
    button:Find("Effect"):Get(UITextLocalize).Text = EffectOf(choice)
    button:Find("Icon"):Get(Image).SpriteName = choice.icon
  end
end

function UIEncounterLua:OnClickFirst()
  self:Choose(0)
end

function UIEncounterLua:OnClickSecond()
  self:Choose(1)
end

function UIEncounterLua:Choose(index)
  -- The form takes a moment to fade, in which it could be tapped again.
  if not self.choices then
    return
  end
  local amounts = self.choices[index].fpsOP
  for name, apply in pairs(effects) do
    local amount = amounts:GetF(name, 0)
    if amount ~= 0 then
      apply(Battle.Cur:GetSelfPlayer(), amount)
    end
  end
  Hide("UIEncounter")
end

function UIEncounterLua:OnHide()
  self.choices = nil
  if Battle.Cur then
    Battle.Cur:SetPauseAll(false)
  end
end

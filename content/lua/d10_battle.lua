-- A fight: who takes part, how it begins and ends, and what is kept of it.

Class("UILoadLevelLua", View)
function UILoadLevelLua:OnShow(ui, mode)
  local row = mode and Conf.SceneLoadLevelConf:GetLoadLevelBaseConfBySceneIdx(mode.SceneIdx)
  if row then
    UIUtils.SetTexture(self.picture, row.bgPath)
    self.txtName.Text, self.txtPart.Text, self.txtText.Text = row.name, row.signature, row.content
  end
  self.txtTip.Text = Conf.SceneLoadLevelConf:GetRandomMsg()
end

BattleUtils = {}
function BattleUtils.ShowSceneTip(sec, text) UI.ShowHUDBanner(0, "", text) end

ItemBattleTriggerInit = {InitTriggerList = function(mgr, player, battle) end}

Class("BattleChapterRunLua")
Class("Role100")
Class("Role105", Role100)
Class("Role106", Role100)
Class("Role107", Role100)
Class("Weapon105")
Class("Weapon106")
Class("Weapon107")

-- Made anew for every stage, also when the next one begins in place.
Class("BattleLua")
function BattleLua:Init(battle) self.b = battle end

function BattleLua:OnSceneBuild()
  self.b:SetFlags("FirstTime=" .. (SceneUtils.CheckScenePassed(self.b.SceneIdx) and 0 or 1))
end

-- Nothing else brings the hero in.
function BattleLua:InitBattlePlayers()
  self.b:CreateSelfBattleUser(UserSelf.Cur)
  self.b:BuildPVESelfPlayerList_Default(UserSelf.Cur)
end

-- Comes in the middle of the call above, and again when another hero steps in.
function BattleLua:OnPlayerSelfSet(player)
  local ui, me = self.b.mUIBattle, self.b.mBattleUserSelf
  if not self.entrance then player:SetFace(90) end         -- towards the fight
  self.entrance = player:GetPos()
  ui:OnSelfPlayerSet()
  self.b:GetScene():SetMainCamToMainPlayer(player)
  me.mPlayerCombo:AddListener(ui.mLuaClass.combo)
  me.mHitSpecFlagMgr:AddListener(ui.mLuaClass.flags)
end

function BattleLua:OnBattleStart()
  local run, player = Mod.BattleChapterRun, self.b:GetSelfPlayer()
  local save = run.mBattleSave
  run:NotifyBattleStart(self.b)
  run.lstRew:Clear()
  run:BeginRecordQuestRewards()
  if save.hprremain > 0 then player:SetHP(player:GetHP() * save.hprremain) end       -- as the last stage left him
  player:SetSP(save.sp.Count > 0 and save.sp[0] or 0, 0)
  player.mUstateMgr:AddUstate(Id.USTATE_SP, 9999, 1, 1, nil, nil)
  Sound.PlayMusic(self.b.SceneConf.music, false)
end

-- Comes twice for each. Only here enemies get their team and their will.
function BattleLua:OnNPCBuild(npc)
  npc:SetTeam(2, false)
  if npc.NPCInitDefaultAI then npc:NPCInitDefaultAI() end
end

function BattleLua:OnPlayerFall(player, kind)
  if player:IsNPC() then self.b:InstantKill(player) else player:SetPos(self.entrance) end
end

-- A defeat has no call of its own: the last hero is dead.
function BattleLua:OnPostPlayerDie(dead)
  if not dead:IsSelf() then
    if dead:IsNPC() then
      for i = 1, 3 do self.b:SpawnDropGold(1, dead:GetBeHitPos(), dead:GetFace() + i * 120) end      -- only to be seen: the purse fills at the end
    end
    return
  end
  for i = 0, self.b:GetPlayerMajorSelfCount() - 1 do
    local player = self.b:GetPlayerMajorSelfByIndex(i)
    if not player.IsHPZero then
      self.b:SetPlayerSelf(player)
      return self:OnPlayerSelfSet(player)
    end
  end
  self.b:SetLevelFail()
  self:End{win = false, row = self.b.SceneConf, bits = 0}
end

function BattleLua:OnBattleWin()
  local run, row, bits = Mod.BattleChapterRun, self.b.SceneConf, 0
  run:NotifyBattleEnd(self.b)                               -- health, fire and experience go into the save
  for i = 1, 3 do
    local star = BattleStar.Instance:GetStatus(row["cond_func_" .. i], row["cond_arg_" .. i], true, true)
    if star and star.succ then bits = bits | 1 << (i - 1) end
  end
  local stars = Id.VAR_STARS + row.idx
  Send.SendVariableAndUpdate(stars, bits | Func.GetVariableNum(stars, 0))

  local chapter = Conf.SceneConfMgr:GetChapterByPVE(row.idx)
  local next = chapter and row.idx < chapter.endscene and row.idx + 1
  if next then
    run.mBattleSave.lastscene = next
    run:SaveGameSave(self.b)
  else
    BattleChapterRun.ClearGameSaveByCate(row.cate)
    BattleChapterRun.ClearGameSaveByCate(0)
  end
  self.b.mUIBattle:ShowClearEffect()
  self:End{win = true, row = row, bits = bits, next = next}
end

-- The last blow gets its moment before the result comes.
function BattleLua:End(result)
  Result = result
  self.b.mUIBattle:HideUIOnBattleEnd()
  self.b.mUIBattle.mLuaUIBattle:DelayCall(2.5, "ShowResult", nil)
end

function BattleLua:ReturnToLobby(text)
  Forget()
  Client.Cur:EnterLobby()
end
